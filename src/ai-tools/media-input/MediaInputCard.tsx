import { CloudUpload, Maximize2, Minimize2, Plus, Trash2 } from 'lucide-react'
import { useState, type CSSProperties, type ReactNode } from 'react'
import { useTexts } from '#/core/language/texts'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { MediaInputPreview } from './MediaInputPreview'
import styles from './MediaInputCard.module.css'

interface Props {
  items: MediaUploadItem[]
  maxCount?: number
  disabled?: boolean
  subTitle?: string
  promptText?: ReactNode
  uploadIcon?: ReactNode
  removeAriaLabel?: string
  style?: CSSProperties
  showExpandButton?: boolean
  onOpen: () => void
  onRemove: () => void
  onRemoveAt: (place: number) => void
}

/** What has been picked, or the way to pick something. */
export function MediaInputCard(props: Props) {
  const { items, maxCount = 1, style } = props
  // Kept when the item goes: the next one is as large.
  const [expanded, setExpanded] = useState(false)
  const item = items[0]

  if (!item) return <EmptyCard {...props} />
  if (maxCount > 1) return <ItemTiles {...props} maxCount={maxCount} />
  return (
    <div className={`${styles.card} ${expanded ? styles.expanded : ''}`} style={style}>
      <MediaInputPreview item={item} withPlayer />
      <div className={styles.corner}>
        {(props.showExpandButton ?? true) && (
          <ExpandButton expanded={expanded} onClick={() => setExpanded(!expanded)} />
        )}
        <RemoveButton label={props.removeAriaLabel} onClick={props.onRemove} />
      </div>
    </div>
  )
}

function EmptyCard({ disabled, onOpen, style, uploadIcon, promptText, subTitle }: Props) {
  return (
    <button
      type="button"
      className={`${styles.card} ${styles.empty}`}
      style={style}
      disabled={disabled}
      onClick={onOpen}
    >
      {uploadIcon ?? <CloudUpload size={30} strokeWidth={1.5} aria-hidden />}
      {typeof promptText === 'string' ? (
        <span className={styles.prompt}>{promptText}</span>
      ) : (
        promptText
      )}
      <span className={styles.hint}>{subTitle}</span>
    </button>
  )
}

function ItemTiles({ items, maxCount = 1, disabled, style, ...props }: Props) {
  const { backgroundColor, border, borderRadius } = style ?? {}
  const look = { backgroundColor, border, borderRadius }
  return (
    <div className={styles.tiles}>
      {items.map((item, place) => (
        <div key={`${place} ${item.fileURL}`} className={styles.tile} style={look}>
          <button
            type="button"
            className={styles.open}
            aria-label={item.fileName}
            disabled={disabled}
            onClick={props.onOpen}
          >
            <MediaInputPreview item={item} />
          </button>
          <div className={styles.corner}>
            <RemoveButton label={props.removeAriaLabel} onClick={() => props.onRemoveAt(place)} />
          </div>
        </div>
      ))}
      {items.length < maxCount && (
        <button
          type="button"
          className={`${styles.tile} ${styles.add}`}
          style={look}
          aria-label="add"
          disabled={disabled}
          onClick={props.onOpen}
        >
          <Plus size={24} aria-hidden />
        </button>
      )}
    </div>
  )
}

function ExpandButton({ expanded, onClick }: { expanded: boolean; onClick: () => void }) {
  const t = useTexts('shortVideo')
  const Icon = expanded ? Minimize2 : Maximize2
  return (
    <button
      type="button"
      className={styles.round}
      aria-label={expanded ? t('collapseDescription') : t('expandDescription')}
      onClick={onClick}
    >
      <Icon size={14} aria-hidden />
    </button>
  )
}

function RemoveButton({ label, onClick }: { label?: string; onClick: () => void }) {
  return (
    <button type="button" className={styles.round} aria-label={label} onClick={onClick}>
      <Trash2 size={14} aria-hidden />
    </button>
  )
}
