import { Plus, X } from 'lucide-react'
import type { ReactNode } from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import { useTexts } from '#/core/language/texts'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { KvSpin } from '#/ui/states/KvSpin'
import {
  getPublishMediaKey,
  isModerationRefused,
  PUBLISH_UPLOAD_LIMITS,
  refusalOf,
} from './publishMedia'
import { KEY_ATTRIBUTE, useMediaDrag } from './useMediaDrag'
import styles from './PublishMediaGrid.module.css'

/** With more, a phone shows nothing but pictures: a finger must be able to scroll past them. */
const FILLS_THE_PHONE = 9

interface Props {
  items: MediaUploadItem[]
  openUpload: () => void
  cancelUploads: () => void
  isUploading: boolean
  disabled: boolean
  error: string
  /** The media of a published post: they can only be looked at. */
  isFixed: boolean
  onRemove: (key: string) => void
  onMove: (source: string, target: string) => void
}

/** What moderation says of an item, over its picture. */
function Verdict({ item }: { item: MediaUploadItem }) {
  if (item.moderationStatus === 'pending') {
    return (
      <p className={styles.veil}>
        <KvSpin />
        审核中
      </p>
    )
  }
  if (!isModerationRefused(item.moderationStatus)) return null
  return (
    <p className={`${styles.veil} ${styles.refused}`}>
      <span className="clamped">{refusalOf(item)}</span>
    </p>
  )
}

export function PublishMediaGrid({
  items,
  openUpload,
  cancelUploads,
  isUploading,
  disabled,
  error,
  isFixed,
  onRemove,
  onMove,
}: Props) {
  const t = useTexts('publish')
  const canSort = !isFixed && items.length > 1
  const drag = useMediaDrag(canSort, onMove)
  const [first] = items

  const errorLine = error && <span className={styles.error}>{error}</span>
  const removeButton = (item: MediaUploadItem) =>
    !isFixed && (
      <button
        type="button"
        className={styles.remove}
        aria-label={t('remove')}
        disabled={disabled}
        onClick={() => onRemove(getPublishMediaKey(item))}
      >
        <X size={14} aria-hidden />
      </button>
    )

  /** A file that never arrives would keep the whole post waiting. */
  const cancelButton = isUploading && (
    <button
      type="button"
      className={styles.remove}
      aria-label={t('permission.cancel')}
      onClick={cancelUploads}
    >
      <X size={14} aria-hidden />
    </button>
  )

  if (!first) {
    return (
      <div className={styles.start}>
        <button type="button" className={styles.empty} disabled={disabled} onClick={openUpload}>
          <span className={styles.plus}>
            {isUploading ? <KvSpin size={24} /> : <Plus size={24} aria-hidden />}
          </span>
          <span className={styles.words}>
            {isUploading ? t('uploading') : (t('mediaUploadHint') ?? 'Add image/video')}
          </span>
          <span className={styles.hint}>{t('uploadTip')}</span>
          {errorLine}
        </button>
        {cancelButton}
      </div>
    )
  }

  if (first.mediaType === 'video') {
    return (
      <div className={styles.video}>
        <video src={formatUrl(first.fileURL)} controls muted playsInline preload="metadata" />
        {isUploading ? (
          <p className={styles.veil}>
            <KvSpin />
            {t('uploading')}
          </p>
        ) : (
          <Verdict item={first} />
        )}
        {removeButton(first)}
      </div>
    )
  }

  const tile = (item: MediaUploadItem): ReactNode => {
    const key = getPublishMediaKey(item)
    const isDragged = drag.shown?.source === key
    const looks = [
      styles.place,
      styles.tile,
      canSort && styles.sortable,
      items.length > FILLS_THE_PHONE && styles.passable,
      isDragged && styles.dragged,
      drag.shown?.target === key && styles.target,
    ]
    return (
      <li
        key={key}
        {...{ [KEY_ATTRIBUTE]: key }}
        {...drag.handlers(key)}
        className={looks.filter(Boolean).join(' ')}
      >
        <img src={formatUrl(item.fileURL)} alt={item.fileName} draggable={false} />
        {isDragged ? <span className={styles.badge}>拖动排序</span> : <Verdict item={item} />}
        {removeButton(item)}
      </li>
    )
  }
  return (
    <ul className={styles.grid}>
      {items.map(tile)}
      {!isFixed && items.length < PUBLISH_UPLOAD_LIMITS.maxImageCount && (
        <li className={styles.place}>
          <button
            type="button"
            className={styles.add}
            aria-label={t('mediaUploadHint') ?? 'Add image/video'}
            disabled={disabled}
            onClick={openUpload}
          >
            {isUploading ? <KvSpin size={24} /> : <Plus size={24} aria-hidden />}
            <span>
              {items.length}/{PUBLISH_UPLOAD_LIMITS.maxImageCount}
            </span>
          </button>
          {cancelButton}
        </li>
      )}
      {error && <li className={styles.wide}>{errorLine}</li>}
    </ul>
  )
}
