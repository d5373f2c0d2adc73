/*
 * Shows the playback of the chosen segment, or a hint when there is none, with edit and delete
 * beneath. The playback is keyed by the segment's id, so choosing another one mounts it afresh and
 * no position or playing state carries over. Edits to the same segment keep the id and therefore
 * the running playback.
 */
import { PencilLine, Trash2 } from 'lucide-react'
import { useTexts } from '#/core/language/texts'
import type { DramaSegment } from '../dramaRecords'
import { PreviewActionButton } from './PreviewActionButton'
import { SegmentPlayback } from './SegmentPlayback'
import styles from './SegmentPreviewPlayer.module.css'

interface Props {
  /**
   * Null shows the hint and hides the actions, whatever showActions says.
   */
  segment: DramaSegment | null
  /**
   * Neither callback receives the segment; the caller has to know which one it passed in.
   */
  onEdit: () => void
  onDelete: () => void
  showActions?: boolean
}

/** The chosen segment, as large as its place allows, and what can be done with it. */
export function SegmentPreviewPlayer({ segment, onEdit, onDelete, showActions = true }: Props) {
  const t = useTexts('creation.aiShortDrama.create')
  return (
    <div className={styles.preview}>
      {segment ? (
        <SegmentPlayback key={segment.id} segment={segment} />
      ) : (
        <p className={styles.empty}>{t('previewEmpty')}</p>
      )}
      {segment && showActions && (
        <div className={styles.actions}>
          <PreviewActionButton ariaLabel={t('edit')} onClick={onEdit}>
            <PencilLine size={14} aria-hidden />
          </PreviewActionButton>
          <span aria-hidden>{t('edit')}</span>
          <PreviewActionButton ariaLabel={t('delete')} onClick={onDelete} className={styles.delete}>
            <Trash2 size={15} aria-hidden />
          </PreviewActionButton>
          <span aria-hidden>{t('delete')}</span>
        </div>
      )}
    </div>
  )
}
