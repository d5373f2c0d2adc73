import { RotateCw } from 'lucide-react'
import { useTexts } from '#/core/language/texts'
import type { Topics } from './useTopicTab'
import styles from './TopicsNote.module.css'

interface Props {
  locale: string
  topics: Topics
  /** Keeps the room of what is on its way. */
  loadingClassName?: string
}

/** Stands in the place of topics that are on their way, that there are none of, or that did not come. */
export function TopicsNote({ locale, topics, loadingClassName = '' }: Props) {
  const t = useTexts('community.topicPage', locale)
  const loading = useTexts('community', locale)('loading')
  if (topics.loading) {
    return (
      <p className={`${styles.note} ${loadingClassName}`} role="status">
        {loading}
      </p>
    )
  }
  if (topics.error) {
    return (
      <button type="button" className={styles.note} onClick={topics.reload}>
        <RotateCw size={16} aria-hidden />
        {t('serviceErrorRetry')}
      </button>
    )
  }
  return topics.topics.length ? null : <p className={styles.note}>{t('empty')}</p>
}
