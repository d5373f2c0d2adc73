import { useEffect } from 'react'
import {
  applyRechargeOrderStatusToRecord,
  askRechargeOrderStatus,
  getRechargePendingOrderRecord,
  RECHARGE_PENDING_ORDER_POLL_MS,
} from '#/data/credits/rechargePendingOrder'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { useRechargePendingOrderRecord } from '#/data/credits/useRechargePendingOrderRecord'
import { getPhaseAsAnswered } from './getPhaseAsAnswered'

/** Asks how an order stands: steadily while it is under way, afterwards at each return to the page. */
function followOrder(userId: string, orderUUID: string) {
  let isStopped = false
  const ask = async () => {
    const { status, timestamp } = await askRechargeOrderStatus(orderUUID)
    if (isStopped || !status) return
    // Another tab may have placed a later order: that one is not to be replaced.
    if (getRechargePendingOrderRecord(userId)?.orderUUID !== orderUUID) return
    applyRechargeOrderStatusToRecord(userId, orderUUID, status, timestamp)
  }
  const askWhilePending = () => {
    if (getPhaseAsAnswered(getRechargePendingOrderRecord(userId)) === 'pending') void ask()
  }
  const askOnReturn = () => {
    if (document.visibilityState === 'visible') void ask()
  }
  void ask()
  const timer = setInterval(askWhilePending, RECHARGE_PENDING_ORDER_POLL_MS)
  document.addEventListener('visibilitychange', askOnReturn)
  return () => {
    isStopped = true
    clearInterval(timer)
    document.removeEventListener('visibilitychange', askOnReturn)
  }
}

/** Waits for the coins of an open order, wherever in the product its owner is. */
export function RechargePendingOrderPoller() {
  const { userKey, record } = useRechargePendingOrderRecord()
  const orderUUID = record?.open === true ? record.orderUUID : null
  const isCompleted = getPhaseAsAnswered(record) === 'completed'

  useEffect(() => {
    if (!userKey || !orderUUID) return
    // Another tab may have had the answer: the coins of this one are old as well.
    if (isCompleted) void refreshCreditsBalanceFromApi(true)
    else return followOrder(userKey, orderUUID)
  }, [userKey, orderUUID, isCompleted])
  return null
}
