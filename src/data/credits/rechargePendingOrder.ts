import { isRecord } from '#/core/isRecord'
import { safeLocal } from '#/core/safeStorage'
import type { Figure } from './rechargeApi'

/** The last order whose payment went to an outside page; kept on this device for its owner. */
export interface RechargePendingOrderRecord {
  version: 1
  userId: string
  orderUUID: string
  amount?: Figure
  currency?: string
  /** The method's code. */
  paymentMethod?: string
  paymentMethodName?: string
  createdAt?: string
}

const STORAGE_KEY = 'mivoai_recharge_pending_order_v1'

export function getRechargePendingOrderRecord(
  userId: string | number,
): RechargePendingOrderRecord | null {
  const owner = String(userId).trim()
  if (!owner) return null
  const stored = safeLocal.getJson(`${STORAGE_KEY}:${owner}`)
  if (!isRecord(stored)) return null
  const { version, userId: storedOwner, orderUUID } = stored
  const isValid =
    version === 1 && storedOwner === owner && typeof orderUUID === 'string' && orderUUID.trim()
  return isValid ? (stored as unknown as RechargePendingOrderRecord) : null
}
