import { CircleAlert, CircleCheck, Image } from 'lucide-react'
import { memo, type ReactNode } from 'react'
import { guessMediaTypeByUrl, type MediaKind } from '#/core/mediaTypes'
import { useTexts } from '#/core/texts'
import { useBusy } from '#/core/useBusy'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { LazyMedia } from '#/media/LazyMedia'
import { downloadMedia } from '#/media/saving/downloadMedia'
import { DropdownMenu } from '#/ui/DropdownMenu'
import { confirm } from '#/ui/feedback'
import { KvSpin } from '#/ui/KvSpin'
import { KvSwitch } from '#/ui/KvSwitch'
import {
  formatTaskTime,
  hasFailed,
  isAudioTask,
  isTextTask,
  taskDownload,
  taskSnippet,
  taskThumbnail,
  taskTitle,
} from './taskFacts'
import styles from './GenerationTaskCard.module.css'

interface Props {
  item: AiGeneration
  locale: string
  /** It is being deleted, cancelled or started again. */
  actionLoading: boolean
  /** It is being put on the works wall or taken down. */
  galleryLoading?: boolean
  /** What its picture is, unless the address says that it is a clip. */
  mediaType?: MediaKind
  onDeleteOrCancel: (item: AiGeneration) => void
  onRetry?: (item: AiGeneration) => void
  onView: (item: AiGeneration) => void
  /** Without it the works wall is not mentioned. */
  onPublishToGalleryChange?: (item: AiGeneration, publish: boolean) => void
}

/** One generation job, running, failed or done. Drawn anew only when something of it changes. */
export const GenerationTaskCard = memo(function GenerationTaskCard({
  item,
  locale,
  mediaType,
  galleryLoading = false,
  onPublishToGalleryChange,
  ...actions
}: Props) {
  const t = useTexts('creation.tasks', locale)
  const wall = useTexts('publish', locale)
  const failed = hasFailed(item)
  const picture = taskThumbnail(item)
  const snippet = taskSnippet(item)
  const title = taskTitle(item, locale) || t('untitled')
  return (
    <article className={styles.card} aria-label={title}>
      <div className={styles.job}>
        <LazyMedia
          src={picture}
          mediaType={
            guessMediaTypeByUrl(picture) === 'video'
              ? 'video'
              : (mediaType ?? (isTextTask(item) || isAudioTask(item) ? 'image' : undefined))
          }
          className={styles.picture}
          loadingHeight={0}
        />
        <div className={styles.facts}>
          <h3 className={styles.title}>{title}</h3>
          <p className={styles.cost}>
            <img src="/images/recharge-coin.webp" alt="" width={16} height={16} />-
            {failed ? 0 : item.costInPoints}
          </p>
          <p className={styles.fact}>ID: {item.id}</p>
          <p className={styles.fact}>{formatTaskTime(item.createdAt)}</p>
          {snippet && (
            <p className={styles.snippet}>
              {t(snippet.kind === 'audio' ? 'audioContentSnippet' : 'storyPlotSnippet', {
                content: snippet.content,
              })}
            </p>
          )}
        </div>
      </div>
      {item.status === 'completed' && onPublishToGalleryChange && !snippet && (
        <div className={styles.wall}>
          <Image size={16} aria-hidden />
          <span>{wall('syncToWorksWall')}</span>
          {galleryLoading && <KvSpin size={16} />}
          <KvSwitch
            label={wall('syncToWorksWall')}
            checked={item.publishToGallery === true}
            disabled={galleryLoading}
            onChange={(publish) => onPublishToGalleryChange(item, publish)}
          />
        </div>
      )}
      <div className={styles.foot}>
        <Status item={item} locale={locale} />
        {(failed || item.status === 'completed') && (
          <Actions item={item} locale={locale} {...actions} />
        )}
      </div>
    </article>
  )
})

type PartProps = Pick<Props, 'item' | 'locale'>

function Status({ item, locale }: PartProps) {
  const t = useTexts('creation.tasks', locale)
  const line = (icon: ReactNode, text: string, more?: string) => (
    <div className={styles.status}>
      {icon}
      <span>{text}</span>
      {more && <small>{more}</small>}
    </div>
  )
  if (item.status === 'completed') {
    return line(<CircleCheck size={16} className={styles.done} aria-hidden />, t('completed'))
  }
  if (hasFailed(item)) {
    return (
      <div className={styles.failed}>
        {line(<CircleAlert size={16} aria-hidden />, t('failed'))}
        {item.status === 'failed' && item.errorMessage && (
          <p className={styles.reason}>{item.errorMessage}</p>
        )}
      </div>
    )
  }
  return line(
    <KvSpin size={16} className={styles.running} />,
    t('processing'),
    item.status === 'pending' ? t('pendingHint') : undefined,
  )
}

type ActionProps = PartProps &
  Pick<Props, 'actionLoading' | 'onDeleteOrCancel' | 'onRetry' | 'onView'>

function Actions({ item, locale, actionLoading, onDeleteOrCancel, ...props }: ActionProps) {
  const t = useTexts('creation.tasks', locale)
  const common = useTexts('creation.common', locale)
  const [downloading, download] = useBusy()
  const done = item.status === 'completed'
  const file = done ? taskDownload(item) : null
  const hasResult =
    Boolean(item.resultUrls?.[0]) ||
    (typeof item.result === 'string' && item.result !== '') ||
    isTextTask(item) ||
    isAudioTask(item)

  const ask = async () => {
    const agreed = await confirm({
      title: t(done ? 'confirmDeleteTitle' : 'confirmCancelTitle'),
      content: t(done ? 'confirmDeleteDesc' : 'confirmCancelDesc'),
      okText: t('confirm'),
      cancelText: t('cancel'),
      danger: true,
    })
    if (agreed) onDeleteOrCancel(item)
  }
  return (
    <div className={styles.actions}>
      <DropdownMenu
        label="more"
        className={styles.button}
        disabled={actionLoading}
        entries={[
          {
            key: 'end',
            label: t(done ? 'delete' : 'cancel'),
            danger: true,
            onSelect: () => void ask(),
          },
        ]}
      >
        · · ·
      </DropdownMenu>
      {file && (
        <button
          type="button"
          className={styles.button}
          disabled={downloading}
          aria-busy={downloading}
          aria-label={common('download')}
          onClick={() => void download(() => downloadMedia({ ...file, locale }))}
        >
          {downloading ? <KvSpin size={16} /> : common('download')}
        </button>
      )}
      <button
        type="button"
        className={`${styles.button} ${styles.primary}`}
        disabled={actionLoading}
        onClick={() => {
          if (!done) props.onRetry?.(item)
          else if (hasResult) props.onView(item)
        }}
      >
        {done ? t('view') : common('retry')}
      </button>
    </div>
  )
}
