import { inTime } from '#/core/requests/inTime'
import { getRechargeRetentionEligibility, type PointPackage } from '#/data/credits/rechargeApi'
import {
  getRechargeFifteenMinuteRetentionRecord,
  recordRechargeOrderRetentionEligibility,
  type RechargeFifteenMinuteRetentionRecord,
} from '#/data/credits/rechargeRetention'
import { getOfferedPackage } from '#/credits/recharge/packages/packageFigures'

type NewOrder = Pick<
  RechargeFifteenMinuteRetentionRecord,
  'orderUUID' | 'packageId' | 'paymentMethod'
>

/** Who waits for the payment page waits no longer than this for the answer. */
const LONGEST_WAIT_MS = 3000

/** Each person gets one such offer at most; until it is made, every new order takes it over. */
function isStillOpen(userId: string) {
  const record = getRechargeFifteenMinuteRetentionRecord(userId)
  return !record || (record.status === 'waiting' && record.offer?.eligible !== false)
}

async function askAndRecord(userId: string, order: NewOrder, pkg: PointPackage) {
  if (!userId || !isStillOpen(userId)) return
  const { orderUUID } = order
  const answer = await getRechargeRetentionEligibility({ scenario: '15min', orderUUID })
  if (!answer.success || !answer.data || !isStillOpen(userId)) return
  const offer = { ...answer.data, package: answer.data.package ?? getOfferedPackage(pkg) }
  recordRechargeOrderRetentionEligibility(userId, { ...order, offer })
}

/** Finds out whether an offer may follow the order, should it stay unpaid. */
export const noteFifteenMinuteEligibility = (userId: string, order: NewOrder, pkg: PointPackage) =>
  inTime(askAndRecord(userId, order, pkg), LONGEST_WAIT_MS, undefined)
