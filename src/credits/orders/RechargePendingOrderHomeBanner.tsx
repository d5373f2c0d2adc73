/*
 * Shows the current user's open order as a status card. The stored record supplies everything: its
 * phase, as of the backend's last answer, picks the words and the style class, and a timeout adds
 * a way to the feedback page. Closing marks the record as not open, which hides the card and also
 * makes `RechargePendingOrderPoller` stop following that order.
 */
import { X } from 'lucide-react'
import { useId } from 'react'
import { useNavigate } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { formatText } from '#/core/language/texts'
import { setRechargePendingOrderOpen } from '#/data/credits/rechargePendingOrder'
import { useRechargePendingOrderRecord } from '#/data/credits/useRechargePendingOrderRecord'
import { buildFeedbackPagePath } from '#/navigation/paths/feedbackPath'
import { getRechargeOrderStatusCopy } from '../orderTexts'
import { getPhaseAsAnswered } from './getPhaseAsAnswered'
import styles from './RechargePendingOrderHomeBanner.module.css'

/** Tells on the creation home how an open order stands, until its owner closes it. */
export default function RechargePendingOrderHomeBanner() {
  const locale = useLocale()
  const navigate = useNavigate()
  const titleId = useId()
  const { userKey, record } = useRechargePendingOrderRecord()
  // A missing record fails this test just as a closed one does. The return has to stay below the
  // hooks, whose order must not change between renders.
  if (!userKey || record?.open !== true) return null

  const copy = getRechargeOrderStatusCopy(locale)
  const phase = getPhaseAsAnswered(record)
  // All three pairs are built before `phase` picks one, so `coins` needs its 0 even while an order
  // is pending. A further phase would need its own entry, or the destructuring throws.
  const [title, text] = {
    pending: [copy.processingTitle, copy.processingDescription],
    completed: [
      copy.successTitle,
      formatText(copy.successDescription, { coins: record.coins ?? 0 }),
    ],
    timeout: [copy.timeoutTitle, copy.timeoutDescription],
  }[phase]
  return (
    <section
      role="status"
      aria-labelledby={titleId}
      className={`${styles.card} ${styles[phase]}`}
      data-skip-media-release
    >
      <h2 id={titleId} className={styles.title}>
        {title}
      </h2>
      <p className={styles.text}>{text}</p>
      {phase === 'timeout' && (
        <button
          type="button"
          className={styles.feedback}
          onClick={() =>
            void navigate(`${buildFeedbackPagePath(locale, 'recharge')}&prefill=unpaid-order`)
          }
        >
          {copy.goFeedback}
        </button>
      )}
      <button
        type="button"
        className={styles.close}
        aria-label={copy.close}
        onClick={() => setRechargePendingOrderOpen(userKey, false)}
      >
        <X size={16} aria-hidden />
      </button>
    </section>
  )
}
