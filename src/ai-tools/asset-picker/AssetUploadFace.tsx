/*
 * Draws the inside of an upload area: a hint with the accepted endings and the size limit, an
 * error if there is one, and the browse button. It checks no file itself; the limits are only told
 * here.
 */
import { Upload } from 'lucide-react'
import type { MediaKind } from '#/core/mediaTypes'
import { useTexts } from '#/core/language/texts'
import { KvButton } from '#/ui/controls/KvButton'
import styles from './AssetUploadFace.module.css'

const extensions: Record<MediaKind, string[]> = {
  image: ['jpg', 'png', 'webp'],
  video: ['mp4'],
  audio: ['mp3', 'wav', 'ogg'],
}

interface Props {
  locale: string
  mediaTypes: MediaKind[]
  fileTypes?: string[]
  maxSizeMb: number
  /**
   * An empty string means that there is no error, and no alert is rendered.
   */
  error: string
  disabled?: boolean
  busy: boolean
  onBrowse: () => void
}

/** What the upload surface shows. Presses beside the button belong to the surface. */
export function AssetUploadFace({ locale, mediaTypes, maxSizeMb, error, ...props }: Props) {
  const t = useTexts('creation.aiTool', locale)
  // Given endings replace the defaults altogether. Without them, the kinds image and video yield
  // jpg, png, webp, mp4 in that order.
  const endings = props.fileTypes ?? mediaTypes.flatMap((kind) => extensions[kind])
  return (
    <>
      <Upload size={24} strokeWidth={1.5} aria-hidden className={styles.icon} />
      <div className={styles.words}>
        <h3 className={styles.title}>{t('uploadLocalAsset')}</h3>
        <p className={styles.hint}>
          {`${t('support')} ${endings.join('、')} ${t('format')}，${t('maxSupport')} ${maxSizeMb}MB`}
        </p>
        {error && (
          <p role="alert" className={styles.error}>
            {error}
          </p>
        )}
      </div>
      <KvButton
        className={styles.browse}
        disabled={props.disabled}
        busy={props.busy}
        onClick={props.onBrowse}
      >
        {t('browseFile')}
      </KvButton>
    </>
  )
}
