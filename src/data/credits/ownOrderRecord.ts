import { isRecord } from '#/core/isRecord'
import { normalizeIdText, type RecordId } from '#/core/normalizeIdText'
import { safeLocal } from '#/core/safeStorage'
import { ownKey } from '#/core/session/ownStorage'

/** Whose record it is; nobody else on this device gets to read it. */
export type Owner = RecordId | null | undefined

/** What this device keeps about a person's last order. */
export interface OwnOrderRecord {
  version: 1
  userId: string
  orderUUID: string
}

function isOwnOrderRecord(value: unknown, owner: Owner): value is OwnOrderRecord {
  const userId = normalizeIdText(owner)
  return (
    isRecord(value) &&
    value.version === 1 &&
    userId !== '' &&
    value.userId === userId &&
    typeof value.orderUUID === 'string' &&
    value.orderUUID.trim() !== ''
  )
}

/** The stored record; null for a guest and for one that is broken or somebody else's. */
export function readOwnOrderRecord(prefix: string, owner: Owner): OwnOrderRecord | null {
  const stored = safeLocal.getJson(ownKey(prefix, normalizeIdText(owner)))
  return isOwnOrderRecord(stored, owner) ? stored : null
}

/** Stores the record and tells this tab so, as other tabs learn it from the browser. */
export function writeOwnOrderRecord(
  prefix: string,
  eventName: string,
  record: OwnOrderRecord,
): boolean {
  if (!safeLocal.setJson(ownKey(prefix, record.userId), record)) return false
  window.dispatchEvent(new CustomEvent(eventName, { detail: { record } }))
  return true
}
