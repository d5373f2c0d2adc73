import { isRecord } from '#/core/isRecord'
import { safeSession } from '#/core/safeStorage'
import type { RechargeOrder } from '#/data/credits/rechargeApi'
import {
  getRechargePendingOrderPhase,
  getRechargePendingOrderRecord,
  readServerTime,
  saveRechargePendingOrderRecord,
  updateRechargePendingOrderRecord,
  type RechargePendingOrderRecord,
} from '#/data/credits/rechargePendingOrder'

/** An order that is being paid on an outside page, until its owner says what became of it. */
export interface PendingPayment {
  /** Missing where the backend gave none: such an order can be paid, but not asked about. */
  orderUUID: string | null
  payUrl: string | null
  /** Missing for an order of an earlier release, which did not say whose it is. */
  order: RechargePendingOrderRecord | null
}

/** Of this tab: each tab can have a payment of its own. */
const KEYS = {
  orderUUID: 'recharge_pending_order_uuid',
  payUrl: 'recharge_pending_pay_url',
  order: 'recharge_pending_order',
}

/** A browser that stores nothing still knows the payment until the page is left. */
let unstored: RechargePendingOrderRecord | null = null

function readTab(userId: string): PendingPayment | null {
  const orderUUID = safeSession.get(KEYS.orderUUID)?.trim() || unstored?.orderUUID || null
  const payUrl = safeSession.get(KEYS.payUrl) || unstored?.payURL || null
  if (!orderUUID && !payUrl) return null
  const stored = safeSession.getJson(KEYS.order)
  const order = isRecord(stored) ? (stored as unknown as RechargePendingOrderRecord) : unstored
  // Somebody else may have signed in on this phone meanwhile: it is not their payment.
  return order && order.userId !== userId ? null : { orderUUID, payUrl, order }
}

/** Whether the record that all tabs share says that an order is paid. */
export function isKnownAsPaid(userId: string, orderUUID: string | null | undefined): boolean {
  const order = getRechargePendingOrderRecord(userId)
  return order?.orderUUID === orderUUID && getRechargePendingOrderPhase(order) === 'completed'
}

/** Whether it says that the order's owner no longer pays for it. */
export function isKnownAsGivenUp(userId: string, orderUUID: string | null | undefined): boolean {
  const order = getRechargePendingOrderRecord(userId)
  return order !== null && order.orderUUID === orderUUID && !order.payURL
}

/** Whether its owner has left for the payment page, which still takes money for it. */
export const isBeingPaid = (
  order: RechargePendingOrderRecord | null,
): order is RechargePendingOrderRecord & { payURL: string } =>
  Boolean(order?.payURL) && getRechargePendingOrderPhase(order) === 'pending'

/** The payment that this person has left for: in this tab, or in one that is closed or elsewhere. */
export function findPendingPayment(userId: string): PendingPayment | null {
  const ofTab = readTab(userId)
  if (ofTab) return ofTab
  const order = getRechargePendingOrderRecord(userId)
  return isBeingPaid(order) ? { orderUUID: order.orderUUID, payUrl: order.payURL, order } : null
}

type Bought = Pick<
  RechargePendingOrderRecord,
  'userId' | 'amount' | 'currency' | 'paymentMethod' | 'paymentMethodName' | 'coins' | 'open'
>

/** What is written down of a new order before its owner leaves to pay for it. */
export const recordOfNewOrder = (
  { orderUUID, payURL, ...order }: RechargeOrder & { payURL: string },
  timestamp: string | undefined,
  { amount, currency, ...bought }: Bought,
) => ({
  ...bought,
  version: 1 as const,
  orderUUID: orderUUID?.trim() ?? '',
  amount: order.amount ?? amount,
  currency: order.currency ?? currency,
  createdAt: order.createdAt ?? new Date().toISOString(),
  expiresAt: order.expiresAt,
  status: order.status ?? 'pending',
  isCompleted: false,
  payURL,
  ...readServerTime(timestamp),
})

function forgetTab() {
  Object.values(KEYS).forEach(safeSession.remove)
  unstored = null
}

/** It takes the place of an older one, of which its owner has not said what became of it. */
export function keepPendingPayment(order: RechargePendingOrderRecord & { payURL: string }) {
  forgetTab()
  // Nobody is asked about an order that is followed from the start.
  if (saveRechargePendingOrderRecord(order.userId, order)?.open) return
  if (order.orderUUID) safeSession.set(KEYS.orderUUID, order.orderUUID)
  safeSession.set(KEYS.payUrl, order.payURL)
  if (!safeSession.setJson(KEYS.order, order)) unstored = order
}

/** Its owner has said what became of it, or has paid in another way. */
export function forgetPendingPayment(userId: string, orderUUID: string | null) {
  if (readTab(userId)) forgetTab()
  // Another tab may have a later order under way.
  if (orderUUID && getRechargePendingOrderRecord(userId)?.orderUUID === orderUUID)
    updateRechargePendingOrderRecord(userId, { payURL: undefined })
}
