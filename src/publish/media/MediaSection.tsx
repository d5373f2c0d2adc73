import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { useSignInGate } from '#/core/session/useSignInGate'
import { useTexts } from '#/core/language/texts'
import { toast } from '#/ui/feedback'
import { PublishMediaGrid } from './PublishMediaGrid'
import { PublishMediaUploader } from './PublishMediaUploader'
import {
  getPublishMediaKey,
  isModerationRefused,
  mixMessage,
  moveMediaItem,
  preparePublishFiles,
  PUBLISH_UPLOAD_LIMITS,
  refusalOf,
  withPendingModeration,
} from './publishMedia'
import { useModerationPoll } from './useModerationPoll'
import styles from './MediaSection.module.css'

type Items = MediaUploadItem[]

interface Props {
  items: Items
  onChange: (change: (items: Items) => Items) => void
  /** The media of a published post stay as they are. */
  isFixed: boolean
  /** The line above the publish button: empty when nothing is wrong any more. */
  onError: (message: string) => void
  onUploadingChange: (uploading: boolean) => void
}

/** The pictures or the one video of the post: their upload, moderation and order. */
export function MediaSection({ items, onChange, isFixed, onError, onUploadingChange }: Props) {
  const t = useTexts('publish')
  const signedIn = useSignInGate()
  const tell = (message: string) => {
    onError(message)
    if (message) toast.error(message)
  }

  useModerationPoll(items, (fileId, { moderationStatus, moderationReason }) => {
    const isIt = ({ id }: MediaUploadItem) => String(id) === fileId
    if (!items.some(isIt)) return
    onChange((now) =>
      now.map((item) => (isIt(item) ? { ...item, moderationStatus, moderationReason } : item)),
    )
    if (isModerationRefused(moderationStatus)) tell(refusalOf({ moderationReason }))
  })

  return (
    <PublishMediaUploader
      mediaTypes={['image', 'video']}
      maxSizeMb={PUBLISH_UPLOAD_LIMITS.maxImageSizeMb}
      multiple
      maxCount={PUBLISH_UPLOAD_LIMITS.maxImageCount}
      prepareFiles={(chosen, now, running) => {
        const { files, message } = preparePublishFiles(chosen, now, running)
        tell(message)
        return files
      }}
      refuseItem={({ mediaType }, now) =>
        mixMessage(
          now.map((item) => ({ isVideo: item.mediaType === 'video' })),
          mediaType === 'video',
        )
      }
      disabled={isFixed}
      value={items}
      onChange={(uploaded) => {
        const next = uploaded.map(withPendingModeration)
        onChange(() => next)
        const refused = next.find(({ moderationStatus }) => isModerationRefused(moderationStatus))
        tell(refused ? refusalOf(refused) : '')
      }}
      // The next file that arrives takes the message off the page.
      onError={toast.error}
      onUploadingChange={onUploadingChange}
      className={styles.area}
      ariaLabel={t('mediaUploadHint') ?? 'Add image/video'}
    >
      {(face) => (
        <PublishMediaGrid
          {...face}
          openUpload={() => {
            if (signedIn()) face.openUpload()
          }}
          isFixed={isFixed}
          onRemove={(key) => {
            onChange((now) => now.filter((item) => getPublishMediaKey(item) !== key))
            onError('')
          }}
          onMove={(source, target) => {
            onChange((now) => moveMediaItem(now, source, target))
            onError('')
          }}
        />
      )}
    </PublishMediaUploader>
  )
}
