/*
 * Tests the two records that this device keeps about a person's order: the pending order with its
 * phase, and the offer that follows an unpaid one. Most tests save through the modules and read
 * back from localStorage; some write JSON there themselves, to stand for broken or older records.
 * They count on a storage without leftovers from the test before.
 */
import { expect, test, vi } from 'vitest'
import {
  applyRechargeOrderStatusToRecord,
  getRechargePendingOrderPhase,
  getRechargePendingOrderRecord,
  RECHARGE_PENDING_ORDER_EVENT,
  saveRechargePendingOrderRecord,
  setRechargePendingOrderOpen,
  type RechargePendingOrderRecord,
} from './rechargePendingOrder'
import {
  claimRechargeFifteenMinuteRetentionForRecharge,
  getRechargeFifteenMinuteRetentionRecord,
  getRechargeRetentionPageType,
  hasReportedRechargeLeaveRetentionConsume,
  recordRechargeOrderRetentionEligibility,
  saveRechargeFifteenMinuteRetentionRecord,
} from './rechargeRetention'

const MINUTE = 60_000
const pendingKey = 'mivoai_recharge_pending_order_v1:7'

// Each row fails one condition: the version, the owner, an id that is not blank, or being a record
// at all.
test.each([
  [{ version: 2, userId: '7', orderUUID: 'a' }],
  [{ version: 1, userId: '8', orderUUID: 'a' }],
  [{ version: 1, userId: '7', orderUUID: ' ' }],
  ['no record'],
])('%j is nobody’s order', (stored) => {
  localStorage.setItem(pendingKey, JSON.stringify(stored))
  expect(getRechargePendingOrderRecord(7)).toBeNull()
})

test('what the backend says is added to the same order only', () => {
  // The id is trimmed before it is stored, so the "a" below means the same order and its patch is
  // merged.
  saveRechargePendingOrderRecord(7, { orderUUID: ' a ', coins: 330, amount: 30, open: true })
  // A null from the backend is filtered out before the merge, so the amount stays 30.
  expect(
    applyRechargeOrderStatusToRecord('7', 'a', { status: 'processing', amount: null }),
  ).toMatchObject({ orderUUID: 'a', coins: 330, amount: 30, status: 'processing', open: true })

  // Another id means that nothing of order "a" is carried over, hence no `coins`.
  applyRechargeOrderStatusToRecord(7, 'b', { status: 'pending' })
  const other = getRechargePendingOrderRecord(7)
  expect(other).toMatchObject({ userId: '7', orderUUID: 'b', status: 'pending' })
  expect(other).not.toHaveProperty('coins')
})

test('a change without an order, or one that cannot be stored, is none', () => {
  const told = vi.fn()
  window.addEventListener(RECHARGE_PENDING_ORDER_EVENT, told)
  // With no stored order and no id in the patch, there is nothing to save under.
  expect(setRechargePendingOrderOpen(7, true)).toBeNull()
  // An object without `setItem` makes the write fail, and the event is sent only after a
  // successful write.
  vi.stubGlobal('localStorage', {})
  expect(saveRechargePendingOrderRecord(7, { orderUUID: 'a' })).toBeNull()
  expect(told).not.toHaveBeenCalled()
  window.removeEventListener(RECHARGE_PENDING_ORDER_EVENT, told)
})

const ago = (ms: number) => new Date(Date.now() - ms).toISOString()

// `isCompleted` outweighs even "expired". "soon" parses to NaN, and no time is >= NaN, so such an
// order never runs out by the clock.
test.each<[Partial<RechargePendingOrderRecord> | null, string]>([
  [{ status: ' PAID ' }, 'completed'],
  [{ status: 'expired', isCompleted: true }, 'completed'],
  [{ status: 'canceled' }, 'timeout'],
  [{ status: 'pending', expiresAt: ago(1000) }, 'timeout'],
  [{ status: 'pending', expiresAt: 'soon' }, 'pending'],
  [null, 'pending'],
])('an order of %j is %s', (record, phase) => {
  expect(getRechargePendingOrderPhase(record)).toBe(phase)
})

test('an order ends by the backend’s clock, not by one that is a day ahead', () => {
  // By this device's clock the order ended almost a day ago. The answer's time gives a
  // `serverAhead` of about -86,400,000 ms, which puts "now" back to a minute before the end.
  const serverNow = Date.now() - 24 * 60 * MINUTE
  const status = { status: 'pending', expiresAt: new Date(serverNow + MINUTE).toISOString() }
  const answeredAt = new Date(serverNow).toISOString()
  const record = applyRechargeOrderStatusToRecord(7, 'a', status, answeredAt)
  expect(getRechargePendingOrderPhase(record)).toBe('pending')
  // The end itself is already too late, as the comparison is >=.
  expect(getRechargePendingOrderPhase(record, serverNow + MINUTE)).toBe('timeout')
})

const order = { orderUUID: 'a', packageId: '802', paymentMethod: 'alipay' }

test('the offer for an unpaid order waits twenty minutes, unless the page takes it', () => {
  recordRechargeOrderRetentionEligibility(7, { ...order, offer: { eligible: true } })
  const waiting = getRechargeFifteenMinuteRetentionRecord(7)!
  expect(waiting).toMatchObject({ status: 'waiting', packageId: '802' })
  // Both times come from one reading of the clock, so the difference is exact.
  expect(waiting.dueAt - waiting.firstOrderAt).toBe(20 * MINUTE)

  // Claiming does not wait for `dueAt`: a waiting offer can be taken at once.
  expect(claimRechargeFifteenMinuteRetentionForRecharge(7)?.status).toBe('offered')
  saveRechargeFifteenMinuteRetentionRecord(7, { ...waiting, status: 'consumed' })
  // "consumed" is final, so the claim gives null and leaves the stored record as it is.
  expect(claimRechargeFifteenMinuteRetentionForRecharge(7)).toBeNull()
  expect(getRechargeFifteenMinuteRetentionRecord(7)?.status).toBe('consumed')
})

test('only a plain yes makes an offer', () => {
  // The text "true" is truthy, but only the boolean passes `=== true`; the cast gets it past the
  // type.
  const offer = { eligible: 'true' } as unknown as { eligible: boolean }
  expect(recordRechargeOrderRetentionEligibility(7, { ...order, offer })?.status).toBe('ineligible')
})

test('an offer that an earlier release has reported is not made again', () => {
  // Counts only with version 1, the owner's id, a boolean `eligible` and `consumed` set to true.
  // Person 8 has a key of their own, where nothing is stored.
  const older = { version: 1, userId: '7', eligible: true, consumed: true }
  localStorage.setItem('mivoai_recharge_retention_leave_v2:7', JSON.stringify(older))
  expect(hasReportedRechargeLeaveRetentionConsume(7)).toBe(true)
  expect(hasReportedRechargeLeaveRetentionConsume(8)).toBe(false)
})

// The second segment decides, or the first where there is no other: "/creation" works without a
// language, while "/en" leaves "en", which is neither section.
test.each([
  ['/zh-hans/personal', 'personal'],
  ['/en/creation/tools', 'creation'],
  ['/creation', 'creation'],
  ['/en', null],
  ['/en/recharge', null],
])('%s is a page of %s', (path, type) => expect(getRechargeRetentionPageType(path)).toBe(type))
