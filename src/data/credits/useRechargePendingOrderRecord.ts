import { useEffect, useMemo, useReducer, useSyncExternalStore } from 'react'
import { useCurrentUserId } from '#/core/session/currentUser'
import {
  getRechargePendingOrderPhase,
  getRechargePendingOrderRecord,
  RECHARGE_PENDING_ORDER_EVENT,
  RECHARGE_PENDING_ORDER_POLL_MS,
  type RechargeOrderPhase,
  type RechargePendingOrderRecord,
} from './rechargePendingOrder'

interface Reading {
  record: RechargePendingOrderRecord | null
  phase: RechargeOrderPhase
}

const NOTHING = JSON.stringify({ record: null, phase: 'pending' } satisfies Reading)

/** As text, so that two readings of the same are equal. */
function read(userKey: string): string {
  const record = getRechargePendingOrderRecord(userKey)
  return record
    ? JSON.stringify({ record, phase: getRechargePendingOrderPhase(record) } satisfies Reading)
    : NOTHING
}

function subscribe(changed: () => void) {
  window.addEventListener(RECHARGE_PENDING_ORDER_EVENT, changed)
  window.addEventListener('storage', changed)
  document.addEventListener('visibilitychange', changed)
  return () => {
    window.removeEventListener(RECHARGE_PENDING_ORDER_EVENT, changed)
    window.removeEventListener('storage', changed)
    document.removeEventListener('visibilitychange', changed)
  }
}

/** The signed-in person's last order and how it stands, whichever tab has changed it. */
export function useRechargePendingOrderRecord() {
  const userKey = useCurrentUserId() || null
  const text = useSyncExternalStore(
    subscribe,
    () => read(userKey ?? ''),
    () => NOTHING,
  )
  const { record, phase } = useMemo(() => JSON.parse(text) as Reading, [text])

  // An order runs out without anybody writing it down.
  const [, lookAgain] = useReducer((turn: number) => turn + 1, 0)
  const canRunOut = record?.open === true && phase === 'pending'
  useEffect(() => {
    if (!canRunOut) return
    const timer = setInterval(lookAgain, RECHARGE_PENDING_ORDER_POLL_MS)
    return () => clearInterval(timer)
  }, [canRunOut])

  return { userKey, record, phase }
}
