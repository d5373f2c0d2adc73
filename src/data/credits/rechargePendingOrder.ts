import { isMissing } from '#/core/http/apiResponse'
import { normalizeIdText } from '#/core/normalizeIdText'
import {
  readOwnOrderRecord,
  writeOwnOrderRecord,
  type OwnOrderRecord,
  type Owner,
} from './ownOrderRecord'
import { getRechargeOrderStatus, type Figure, type RechargeOrderStatus } from './rechargeApi'
import { PENDING_ORDER_KEY } from './useHasPendingOrder'

/** The last order whose payment went to an outside page; kept on this device for its owner. */
export interface RechargePendingOrderRecord extends OwnOrderRecord {
  amount?: Figure
  currency?: string
  /** The method's code. */
  paymentMethod?: string
  paymentMethodName?: string
  /** What the order brings. */
  coins?: number
  createdAt?: string
  completedAt?: string
  expiresAt?: string
  status?: string
  isCompleted?: boolean
  /** Where it is paid; gone once its owner has said what became of the payment. */
  payURL?: string
  /** The home page tells how the order stands, and the backend is asked until it is settled. */
  open?: boolean
  /** By how many ms the backend's clock is ahead of this device's, which may be a day off. */
  serverAhead?: number
  /** When the backend last said how the order stands, in ms by the backend's clock. */
  checkedAt?: number
}

/** What the screens tell apart. "timeout" is every end without a payment, also a failed one. */
export type RechargeOrderPhase = 'pending' | 'completed' | 'timeout'

export const RECHARGE_PENDING_ORDER_EVENT = 'mivoai:recharge-pending-order'
/** How often the backend is asked about an open order. */
export const RECHARGE_PENDING_ORDER_POLL_MS = 20_000

export const getRechargePendingOrderRecord = (owner: Owner) =>
  readOwnOrderRecord(PENDING_ORDER_KEY, owner) as RechargePendingOrderRecord | null

/** Gives the record as it was stored, or null when it could not be. */
export function saveRechargePendingOrderRecord(
  owner: Owner,
  record: Omit<RechargePendingOrderRecord, 'version' | 'userId'>,
): RechargePendingOrderRecord | null {
  const userId = normalizeIdText(owner)
  const orderUUID = record.orderUUID.trim()
  if (!userId || !orderUUID) return null
  const own: RechargePendingOrderRecord = { ...record, version: 1, userId, orderUUID }
  return writeOwnOrderRecord(PENDING_ORDER_KEY, RECHARGE_PENDING_ORDER_EVENT, own) ? own : null
}

/** Changes the stored order. A patch for another order replaces it: two orders never mix. */
export function updateRechargePendingOrderRecord(
  owner: Owner,
  patch: Partial<RechargePendingOrderRecord>,
): RechargePendingOrderRecord | null {
  const stored = getRechargePendingOrderRecord(owner)
  const orderUUID = patch.orderUUID?.trim() || (stored?.orderUUID.trim() ?? '')
  const known = stored?.orderUUID.trim() === orderUUID ? stored : null
  return saveRechargePendingOrderRecord(owner, { ...known, ...patch, orderUUID })
}

export const setRechargePendingOrderOpen = (owner: Owner, open: boolean) =>
  updateRechargePendingOrderRecord(owner, { open })

/** What the backend's clock tells beside an answer; `timestamp` is the one of its `meta`. */
export function readServerTime(timestamp: string | undefined) {
  const checkedAt = Date.parse(timestamp ?? '') || Date.now()
  return { checkedAt, serverAhead: checkedAt - Date.now() }
}

const STATUS_FIELDS = [
  'amount',
  'currency',
  'paymentMethod',
  'createdAt',
  'completedAt',
  'expiresAt',
  'status',
  'isCompleted',
] as const

/** What is known of an order, with what the backend has just said of it. */
export function withRechargeOrderStatus<Known extends Partial<RechargePendingOrderRecord>>(
  known: Known,
  status: RechargeOrderStatus | null | undefined,
  timestamp?: string,
): Known & Partial<RechargePendingOrderRecord> {
  const said = STATUS_FIELDS.map((field) => [field, status?.[field]] as const).filter(
    ([, value]) => value !== null && value !== undefined,
  )
  return { ...known, ...Object.fromEntries(said), ...(status && readServerTime(timestamp)) }
}

/**
 * Asks the backend how an order stands. Of one that it no longer knows there is nothing to tell, but
 * that is an answer too: past its end nobody waits for such an order any longer.
 */
export async function askRechargeOrderStatus(orderUUID: string) {
  const answer = await getRechargeOrderStatus(orderUUID)
  const status = isMissing(answer) ? {} : answer.data
  return { status, timestamp: answer.meta?.timestamp }
}

/**
 * Adds what the backend says of an order to what is stored of it. `timestamp` is the one of the
 * answer's `meta`.
 */
export const applyRechargeOrderStatusToRecord = (
  owner: Owner,
  orderUUID: string,
  status: RechargeOrderStatus | null | undefined,
  timestamp?: string,
): RechargePendingOrderRecord | null =>
  updateRechargePendingOrderRecord(owner, withRechargeOrderStatus({ orderUUID }, status, timestamp))

/** The backend's words by phase; an order with any other one, such as "processing", is pending. */
const COMPLETED = ['completed', 'success', 'paid']
const ENDED_UNPAID = ['expired', 'failed', 'timeout', 'cancelled', 'canceled']

/** How an order stands at a moment of the backend's clock, by all that is known here. */
export function getRechargePendingOrderPhase(
  record: Partial<RechargePendingOrderRecord> | null | undefined,
  now = Date.now() + (record?.serverAhead ?? 0),
): RechargeOrderPhase {
  const status = String(record?.status ?? '')
    .trim()
    .toLowerCase()
  if (record?.isCompleted === true || COMPLETED.includes(status)) return 'completed'
  const hasExpired = now >= Date.parse(record?.expiresAt ?? '')
  return ENDED_UNPAID.includes(status) || hasExpired ? 'timeout' : 'pending'
}
