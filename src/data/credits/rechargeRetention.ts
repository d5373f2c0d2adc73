import { isRecord } from '#/core/isRecord'
import { normalizeIdText } from '#/core/normalizeIdText'
import { safeLocal } from '#/core/safeStorage'
import { ownKey } from '#/core/session/ownStorage'
import {
  readOwnOrderRecord,
  writeOwnOrderRecord,
  type OwnOrderRecord,
  type Owner,
} from './ownOrderRecord'
import type { RechargeRetentionOffer } from './rechargeApi'

/** The offer that follows an order left unpaid. Each person gets one at most in this browser. */
export interface RechargeFifteenMinuteRetentionRecord extends OwnOrderRecord {
  packageId: string
  /** The method's code. */
  paymentMethod: string
  /** All times in ms since 1970, by this device's clock. */
  firstOrderAt: number
  dueAt: number
  /** "consumed" (the person has had the offer), "dismissed" and "ineligible" are final. */
  status: 'waiting' | 'offered' | 'consumed' | 'dismissed' | 'ineligible'
  /** The reminder shows the offer, not the recharge page. */
  displayPending: boolean
  eligibilityCheckedAt: number
  consumedAt?: number
  /** What the backend last said about it. */
  offer: RechargeRetentionOffer
}

const FIFTEEN_MINUTE_KEY = 'mivoai_recharge_retention_15min_v1'
const LEAVE_REPORTED_KEY = 'mivoai_recharge_retention_leave_consume_reported_v2'
/** Where earlier releases kept it. */
const LEAVE_KEY = 'mivoai_recharge_retention_leave_v2'
export const RECHARGE_RETENTION_REMINDER_EVENT = 'mivoai:recharge-retention-reminder'
/** Five minutes more than the order itself has. */
const DUE_AFTER_MS = 20 * 60_000

export function getRechargeFifteenMinuteRetentionRecord(
  owner: Owner,
): RechargeFifteenMinuteRetentionRecord | null {
  const stored = readOwnOrderRecord(FIFTEEN_MINUTE_KEY, owner)
  const record = stored as RechargeFifteenMinuteRetentionRecord | null
  return Number.isFinite(record?.dueAt) ? record : null
}

export function saveRechargeFifteenMinuteRetentionRecord(
  owner: Owner,
  record: Omit<RechargeFifteenMinuteRetentionRecord, 'version' | 'userId'>,
): boolean {
  const userId = normalizeIdText(owner)
  if (!userId) return false
  return writeOwnOrderRecord(FIFTEEN_MINUTE_KEY, RECHARGE_RETENTION_REMINDER_EVENT, {
    ...record,
    version: 1,
    userId,
  } as OwnOrderRecord)
}

/** Notes for a new order whether its owner may have the offer, and when. */
export function recordRechargeOrderRetentionEligibility(
  owner: Owner,
  order: Pick<
    RechargeFifteenMinuteRetentionRecord,
    'orderUUID' | 'packageId' | 'paymentMethod' | 'offer'
  >,
): RechargeFifteenMinuteRetentionRecord | null {
  const userId = normalizeIdText(owner)
  const orderUUID = order.orderUUID.trim()
  if (!userId || !orderUUID) return null
  const now = Date.now()
  const isEligible = order.offer.eligible === true
  const record: RechargeFifteenMinuteRetentionRecord = {
    ...order,
    version: 1,
    userId,
    orderUUID,
    firstOrderAt: now,
    dueAt: isEligible ? now + DUE_AFTER_MS : now,
    status: isEligible ? 'waiting' : 'ineligible',
    displayPending: false,
    eligibilityCheckedAt: now,
  }
  saveRechargeFifteenMinuteRetentionRecord(userId, record)
  return record
}

/** Takes the offer to the recharge page, if it has not been made yet; the reminder then leaves it. */
export function claimRechargeFifteenMinuteRetentionForRecharge(
  owner: Owner,
): RechargeFifteenMinuteRetentionRecord | null {
  const stored = getRechargeFifteenMinuteRetentionRecord(owner)
  if (stored?.offer?.eligible !== true || !['waiting', 'offered'].includes(stored.status))
    return null
  const claimed = {
    ...stored,
    dueAt: Date.now(),
    status: 'offered',
    displayPending: false,
  } as const
  saveRechargeFifteenMinuteRetentionRecord(owner, claimed)
  return claimed
}

/** Where in the product the reminder may show: "/en/creation/tools" is a "creation" page. */
export function getRechargeRetentionPageType(path: string): 'creation' | 'personal' | null {
  const [first, second] = path.split('/').filter(Boolean)
  const section = second ?? first
  return section === 'creation' || section === 'personal' ? section : null
}

/** Whether the backend knows that this person has had the offer for who turns away from the shop. */
export function hasReportedRechargeLeaveRetentionConsume(owner: Owner): boolean {
  const userId = normalizeIdText(owner)
  if (!userId) return false
  if (safeLocal.getJson(ownKey(LEAVE_REPORTED_KEY, userId)) === true) return true
  const older = safeLocal.getJson(ownKey(LEAVE_KEY, userId))
  return (
    isRecord(older) &&
    older.version === 1 &&
    older.userId === userId &&
    typeof older.eligible === 'boolean' &&
    older.consumed === true
  )
}

export function markRechargeLeaveRetentionConsumeReported(owner: Owner): boolean {
  const userId = normalizeIdText(owner)
  return userId !== '' && safeLocal.setJson(ownKey(LEAVE_REPORTED_KEY, userId), true)
}
