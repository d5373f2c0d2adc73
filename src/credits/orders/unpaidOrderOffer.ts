import { consumeRechargeRetention } from '#/data/credits/rechargeApi'
import {
  getRechargeFifteenMinuteRetentionRecord,
  saveRechargeFifteenMinuteRetentionRecord,
} from '#/data/credits/rechargeRetention'
import { shareWhileRunning } from './shareWhileRunning'

/** Tells the backend that the offer for an unpaid order was made; gives its answer when that failed. */
export const reportUnpaidOrderOffer = shareWhileRunning(async (userId) => {
  const record = getRechargeFifteenMinuteRetentionRecord(userId)
  if (!record || record.status === 'consumed' || record.consumedAt) return null
  const { orderUUID } = record
  const answer = await consumeRechargeRetention({ scenario: '15min', orderUUID })
  if (!answer.success) return answer
  // It may have been dismissed meanwhile, here or in another tab.
  const stored = getRechargeFifteenMinuteRetentionRecord(userId) ?? record
  saveRechargeFifteenMinuteRetentionRecord(userId, {
    ...stored,
    status: stored.status === 'dismissed' ? 'dismissed' : 'consumed',
    consumedAt: Date.now(),
    offer: answer.data?.package ? answer.data : stored.offer,
  })
  return null
})

/** The person has seen it and does not want it. */
export function dismissUnpaidOrderOffer(userId: string) {
  const record = getRechargeFifteenMinuteRetentionRecord(userId)
  if (!record) return
  saveRechargeFifteenMinuteRetentionRecord(userId, {
    ...record,
    status: 'dismissed',
    displayPending: false,
  })
}

/** Tries again what could not be reported before the offer was dismissed. */
export async function reportDismissedOffer(userId: string) {
  if (getRechargeFifteenMinuteRetentionRecord(userId)?.status === 'dismissed')
    await reportUnpaidOrderOffer(userId)
}
