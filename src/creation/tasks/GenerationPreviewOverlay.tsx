import { AudioLines, ChevronLeft, ChevronRight, Download, X } from 'lucide-react'
import { useId, useState } from 'react'
import { formatUrl } from '#/core/addresses/formatUrl'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { useUIStore } from '#/core/useUIStore'
import { isTextPreviewItem, type PreviewMediaItem } from '#/data/generations/generationResults'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { InlineVideoPlayer } from '#/media/player/InlineVideoPlayer'
import { downloadMedia } from '#/media/saving/downloadMedia'
import { fileNameFor } from '#/media/saving/fileNameFor'
import { usePublishEntry } from '#/navigation/usePublishEntry'
import { KvButton } from '#/ui/controls/KvButton'
import { KvModal } from '#/ui/layers/KvModal'
import { KvSpin } from '#/ui/states/KvSpin'
import { ScreenState } from '#/ui/states/ScreenState'
import { resultKey, useResults } from './useResults'
import styles from './GenerationPreviewOverlay.module.css'

interface Props {
  open: boolean
  taskId: string
  /** What the caller knows of the job: its results show at once. */
  seedData?: AiGeneration
  locale: string
  onClose: () => void
}

/** The results of a generation over the whole screen; a wide window keeps its sidebar. */
export default function GenerationPreviewOverlay({ open, ...props }: Props) {
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const isSidebarOpen = useUIStore((ui) => ui.isSidebarOpen)
  if (!open) return null
  const left = isDesktop ? (isSidebarOpen ? '16rem' : '5.5rem') : 0
  return (
    <KvModal
      visible
      fullscreen
      closesOnEscape
      onClose={props.onClose}
      style={{ zIndex: 'var(--layer-result-preview)', left }}
    >
      <Preview key={props.taskId} {...props} />
    </KvModal>
  )
}

function Preview({ taskId, seedData, locale, onClose }: Omit<Props, 'open'>) {
  const t = useTexts('creation.common', locale)
  const titleId = useId()
  const { items, loading, toolId } = useResults(taskId, seedData)
  const [place, setPlace] = useState(0)
  const item = items[place]

  const turn = (by: number) => setPlace((place + by + items.length) % items.length)
  return (
    <section role="dialog" aria-modal aria-labelledby={titleId} className={styles.preview}>
      <h2 id={titleId} className="visually-hidden">
        {t('mediaPreviewAlt')}
      </h2>
      <div className={styles.stage}>
        {loading ? (
          <ScreenState is="loading" locale={locale} text={t('loading')} />
        ) : item ? (
          <Result key={resultKey(item)} item={item} alt={t('mediaPreviewAlt')} />
        ) : (
          <ScreenState is="empty" locale={locale} text={t('noMediaToPreview')} />
        )}
      </div>
      {items.length > 1 && (
        <>
          <p className={styles.count}>
            {place + 1} / {items.length}
          </p>
          <button
            type="button"
            className={`${styles.round} ${styles.previous}`}
            aria-label="Previous media"
            onClick={() => turn(-1)}
          >
            <ChevronLeft size={24} aria-hidden />
          </button>
          <button
            type="button"
            className={`${styles.round} ${styles.next}`}
            aria-label="Next media"
            onClick={() => turn(1)}
          >
            <ChevronRight size={24} aria-hidden />
          </button>
        </>
      )}
      {(!item || !isTextPreviewItem(item)) && (
        <Bar item={item} taskId={taskId} toolId={toolId} locale={locale} />
      )}
      <button
        type="button"
        className={`${styles.round} ${styles.close}`}
        aria-label={t('close')}
        onClick={onClose}
      >
        <X size={22} aria-hidden />
      </button>
    </section>
  )
}

function Result({ item, alt }: { item: PreviewMediaItem; alt: string }) {
  if (isTextPreviewItem(item)) {
    return (
      <div className={`${styles.page} overflow-y-auto`} tabIndex={0}>
        <p className={styles.text}>{item.text}</p>
      </div>
    )
  }
  const url = formatUrl(item.url)
  if (item.mediaType === 'image') return <img src={url} alt={alt} className={styles.picture} />
  if (item.mediaType === 'audio') {
    return (
      <div className={styles.sound}>
        <AudioLines size={72} strokeWidth={1.2} aria-hidden />
        <audio src={url} controls />
      </div>
    )
  }
  return (
    <InlineVideoPlayer
      src={url}
      autoplay
      loop
      controls
      showCenterPlayBtn={false}
      autoresize={false}
      layout="heightFill"
    />
  )
}

interface BarProps {
  item?: Exclude<PreviewMediaItem, { mediaType: 'text' }>
  taskId: string
  toolId?: string
  locale: string
}

function Bar({ item, taskId, toolId, locale }: BarProps) {
  const t = useTexts('creation.common', locale)
  const publish = usePublishEntry(locale)
  const [downloading, during] = useBusy()
  const { url = '', mediaType = 'image' } = item ?? {}

  const download = () =>
    during(() =>
      downloadMedia({
        url,
        mediaType,
        filename: fileNameFor(url, mediaType, 'review-media'),
        locale,
      }),
    )
  if (mediaType === 'audio') {
    return (
      <div className={styles.bar}>
        <KvButton look="primary" className={styles.wide} busy={downloading} onClick={download}>
          <Download size={18} aria-hidden />
          {t('download')}
        </KvButton>
      </div>
    )
  }
  return (
    <div className={styles.bar}>
      <button
        type="button"
        className={styles.round}
        aria-label={t('download')}
        aria-busy={downloading}
        disabled={!url || downloading}
        onClick={() => void download()}
      >
        {downloading ? <KvSpin /> : <Download size={20} aria-hidden />}
      </button>
      <KvButton
        look="primary"
        className={styles.wide}
        disabled={!url}
        onClick={() =>
          publish(
            new URLSearchParams({
              url,
              type: mediaType,
              generationId: taskId,
              ...(toolId && { toolId }),
            }),
          )
        }
      >
        {t('publish')}
      </KvButton>
    </div>
  )
}
