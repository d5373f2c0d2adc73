import { formatShortDateTime } from '#/core/format/formatShortDateTime'
import type { FeedbackRecord } from '#/data/feedback/feedbackApi'
import { useFeedbackLabels } from './useFeedbackLabels'
import styles from './FeedbackFacts.module.css'

/** What kind of report it was, how far it has got, and when it was sent. */
export function FeedbackFacts({ type, status, createdAt }: FeedbackRecord) {
  const labels = useFeedbackLabels()
  const statuses = new Map([
    ['', labels.statusPending],
    ['pending', labels.statusPending],
    ['processing', labels.statusProcessing],
    ['resolved', labels.statusResolved],
    ['rejected', labels.statusRejected],
    ['closed', labels.statusClosed],
  ])
  const isComplaint = type === 'complaint'
  return (
    <p className={styles.facts}>
      <span className={`${styles.type} ${isComplaint ? styles.complaint : ''}`}>
        {isComplaint ? labels.typeComplaint : labels.typeSuggestion}
      </span>
      <span>{statuses.get(status) ?? status}</span>
      <time>{formatShortDateTime(createdAt)}</time>
    </p>
  )
}
