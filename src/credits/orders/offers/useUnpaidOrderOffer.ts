import { useEffect, useMemo, useSyncExternalStore } from 'react'
import { useLocation } from 'react-router'
import { useCurrentUserId } from '#/core/session/currentUser'
import {
  getRechargeFifteenMinuteRetentionRecord,
  getRechargeRetentionPageType,
  RECHARGE_RETENTION_REMINDER_EVENT,
  type RechargeFifteenMinuteRetentionRecord,
} from '#/data/credits/rechargeRetention'
import { makeUnpaidOrderOffer } from './unpaidOrderOffer'

const RETRY_MS = 60_000
/** Offers are never due later than this: a longer wait means that the clock was put back. */
const LONGEST_WAIT_MS = 20 * 60_000

function subscribe(changed: () => void) {
  window.addEventListener(RECHARGE_RETENTION_REMINDER_EVENT, changed)
  window.addEventListener('storage', changed)
  return () => {
    window.removeEventListener(RECHARGE_RETENTION_REMINDER_EVENT, changed)
    window.removeEventListener('storage', changed)
  }
}

/** The offer for an order left unpaid: made when it is due, on the pages where it may show. */
export function useUnpaidOrderOffer() {
  const userId = useCurrentUserId()
  const pageType = getRechargeRetentionPageType(useLocation().pathname)
  const text = useSyncExternalStore(subscribe, () =>
    // As text, so that two readings of the same are equal.
    JSON.stringify(getRechargeFifteenMinuteRetentionRecord(userId)),
  )
  const record = useMemo(
    () => JSON.parse(text) as RechargeFifteenMinuteRetentionRecord | null,
    [text],
  )
  const isShown = record?.displayPending === true && ['offered', 'consumed'].includes(record.status)
  const isWaiting = record?.status === 'waiting' || (isShown && record.status === 'offered')
  const dueAt = record?.status === 'waiting' ? record.dueAt : 0

  useEffect(() => {
    if (!userId || !pageType || !isWaiting) return
    let isStopped = false
    let timer: ReturnType<typeof setTimeout>
    const makeWhenDue = async () => {
      clearTimeout(timer)
      const wait = dueAt - Date.now()
      if (wait > 0) {
        timer = setTimeout(makeWhenDue, Math.min(wait, LONGEST_WAIT_MS))
        return
      }
      const isMade = await makeUnpaidOrderOffer(userId, pageType)
      if (!isMade && !isStopped) timer = setTimeout(makeWhenDue, RETRY_MS)
    }
    // A phone that sleeps stops its timers.
    const lookAgain = () => {
      if (document.visibilityState === 'visible') void makeWhenDue()
    }
    void makeWhenDue()
    document.addEventListener('visibilitychange', lookAgain)
    return () => {
      isStopped = true
      clearTimeout(timer)
      document.removeEventListener('visibilitychange', lookAgain)
    }
  }, [userId, pageType, isWaiting, dueAt])

  return { userId, record: isShown && pageType ? record : null }
}
