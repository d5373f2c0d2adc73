import { TriangleAlert } from 'lucide-react'
import { useEffect } from 'react'
import { getGroupChatLabels } from '#/group-chat/groupChatLabels'
import {
  fetchGroupChatRiskWarning,
  readGroupChatRiskWarningCache,
  useRiskWarningRecord,
} from './riskWarningCache'
import { riskWarningText } from './riskWarningText'
import styles from './GroupChatRiskWarningBanner.module.css'

const HALF_AN_HOUR = 30 * 60_000

interface Props {
  locale: string
  /** How long an answer of the server is good for. */
  ttlMs?: number
}

/** What everybody who chats should know, in one line that passes by. */
export function GroupChatRiskWarningBanner({ locale, ttlMs = HALF_AN_HOUR }: Props) {
  const record = useRiskWarningRecord((warning) => warning.record)
  useEffect(() => {
    const known = readGroupChatRiskWarningCache()
    if (!known || Date.now() - known.fetchedAt >= ttlMs) void fetchGroupChatRiskWarning()
  }, [ttlMs])

  const text =
    (record && riskWarningText(record.value, record.extra, locale)) ||
    getGroupChatLabels(locale).riskWarning
  return (
    <div className={styles.banner} role="status" aria-label={text}>
      <TriangleAlert className={styles.icon} size={14} aria-hidden />
      <div className={styles.window}>
        {/* As long as the text takes to read. */}
        <div className={styles.band} style={{ animationDuration: `${8 + text.length / 6}s` }}>
          <span>{text}</span>
          <span aria-hidden>{text}</span>
        </div>
      </div>
    </div>
  )
}
