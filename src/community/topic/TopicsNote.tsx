import { useTexts } from '#/core/texts'
import type { Topics } from './useTopicTab'
import styles from './TopicsNote.module.css'

interface Props {
  locale: string
  topics: Topics
  className: string
}

/** Stands in the place of topics that are on their way, that there are none of, or that did not come. */
export function TopicsNote({ locale, topics, className }: Props) {
  const t = useTexts('community.topicPage', locale)
  const loading = useTexts('community', locale)('loading')
  const look = `${styles.note} ${className}`
  if (topics.loading) {
    return (
      <p className={look} role="status">
        {loading}
      </p>
    )
  }
  if (topics.error) {
    return (
      <button type="button" className={look} onClick={topics.reload}>
        {t('serviceErrorRetry')}
      </button>
    )
  }
  return topics.topics.length ? null : <p className={look}>{t('empty')}</p>
}
