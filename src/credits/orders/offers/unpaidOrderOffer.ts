import { shareWhileRunning } from '#/core/requests/shareWhileRunning'
import {
  consumeRechargeRetention,
  getRechargeRetentionEligibility,
} from '#/data/credits/rechargeApi'
import {
  getRechargeFifteenMinuteRetentionRecord,
  saveRechargeFifteenMinuteRetentionRecord,
} from '#/data/credits/rechargeRetention'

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

/** Asks whether the offer that is due may be made, and makes it; false when that has to be tried again. */
export const makeUnpaidOrderOffer = shareWhileRunning(
  async (userId: string, currentPageType: 'creation' | 'personal') => {
    const record = getRechargeFifteenMinuteRetentionRecord(userId)
    if (record?.status === 'waiting') {
      const { orderUUID } = record
      const { success, data } = await getRechargeRetentionEligibility({
        scenario: '15min',
        orderUUID,
        currentPageType,
      })
      if (!success || !data) return false
      const isEligible = data.eligible === true
      saveRechargeFifteenMinuteRetentionRecord(userId, {
        ...record,
        status: isEligible ? 'offered' : 'ineligible',
        displayPending: isEligible,
        eligibilityCheckedAt: Date.now(),
        offer: { ...data, package: data.package ?? record.offer?.package },
      })
      if (!isEligible) return true
    }
    return (await reportUnpaidOrderOffer(userId)) === null
  },
)
