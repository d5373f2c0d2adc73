import { PencilLine, Trash2 } from 'lucide-react'
import type { DramaSegment } from '../dramaRecords'
import { PreviewActionButton } from './PreviewActionButton'
import { SegmentPlayback, type PlaybackLabels } from './SegmentPlayback'
import styles from './SegmentPreviewPlayer.module.css'

interface Props extends PlaybackLabels {
  segment: DramaSegment | null
  emptyLabel: string
  editLabel: string
  deleteLabel: string
  onEdit: () => void
  onDelete: () => void
  showActions?: boolean
}

/** The chosen segment, as large as its place allows, and what can be done with it. */
export function SegmentPreviewPlayer({
  segment,
  emptyLabel,
  editLabel,
  deleteLabel,
  onEdit,
  onDelete,
  showActions = true,
  ...labels
}: Props) {
  return (
    <div className={styles.preview}>
      {segment ? (
        <SegmentPlayback key={segment.id} segment={segment} {...labels} />
      ) : (
        <p className={styles.empty}>{emptyLabel}</p>
      )}
      {segment && showActions && (
        <div className={styles.actions}>
          <PreviewActionButton ariaLabel={editLabel} onClick={onEdit}>
            <PencilLine size={14} aria-hidden />
          </PreviewActionButton>
          <span aria-hidden>{editLabel}</span>
          <PreviewActionButton ariaLabel={deleteLabel} onClick={onDelete} className={styles.delete}>
            <Trash2 size={15} aria-hidden />
          </PreviewActionButton>
          <span aria-hidden>{deleteLabel}</span>
        </div>
      )}
    </div>
  )
}
