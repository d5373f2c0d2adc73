import { CircleAlert, CircleCheck, Image } from 'lucide-react'
import { memo, type ReactNode } from 'react'
import { guessMediaTypeByUrl, type MediaKind } from '#/core/mediaTypes'
import { useTexts } from '#/core/language/texts'
import type { AiGeneration } from '#/data/generations/generationTypes'
import { LazyMedia } from '#/media/lazy/LazyMedia'
import { KvSpin } from '#/ui/states/KvSpin'
import { KvSwitch } from '#/ui/controls/KvSwitch'
import {
  formatTaskTime,
  hasFailed,
  isAudioTask,
  isTextTask,
  taskSnippet,
  taskThumbnail,
  taskTitle,
} from './taskFacts'
import { TaskCardActions, type TaskActions } from './TaskCardActions'
import styles from './GenerationTaskCard.module.css'

interface Props extends TaskActions {
  item: AiGeneration
  locale: string
  /** It is being put on the works wall or taken down. */
  galleryLoading?: boolean
  /** What its picture is, unless the address says that it is a clip. */
  mediaType?: MediaKind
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
          <TaskCardActions item={item} locale={locale} {...actions} />
        )}
      </div>
    </article>
  )
})

function Status({ item, locale }: Pick<Props, 'item' | 'locale'>) {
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
