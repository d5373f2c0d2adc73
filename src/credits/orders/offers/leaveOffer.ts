import { shareWhileRunning } from '#/core/requests/shareWhileRunning'
import { safeLocal } from '#/core/safeStorage'
import { ownKey } from '#/core/session/ownStorage'
import { consumeRechargeRetention } from '#/data/credits/rechargeApi'
import {
  hasReportedRechargeLeaveRetentionConsume,
  markRechargeLeaveRetentionConsumeReported,
} from '#/data/credits/rechargeRetention'

/** Set when the offer to who turns away from the shop is made, reported or not. */
const madeKey = (userId: string) => ownKey('mivoai_recharge_retention_leave_made_v1', userId)

export const noteLeaveOffer = (userId: string) => safeLocal.setJson(madeKey(userId), true)

/** Everybody gets it once, even if the backend could not be told. */
export const hadLeaveOffer = (userId: string) =>
  safeLocal.getJson(madeKey(userId)) === true || hasReportedRechargeLeaveRetentionConsume(userId)

/** Tells the backend that the offer was made; gives its answer when that failed. */
export const reportLeaveOffer = shareWhileRunning(async (userId) => {
  if (hasReportedRechargeLeaveRetentionConsume(userId)) return null
  const answer = await consumeRechargeRetention({ scenario: 'leave' })
  if (!answer.success) return answer
  markRechargeLeaveRetentionConsumeReported(userId)
  return null
})
