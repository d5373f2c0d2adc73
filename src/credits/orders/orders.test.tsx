import { act, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import {
  applyRechargeOrderStatusToRecord,
  getRechargePendingOrderRecord,
  saveRechargePendingOrderRecord,
} from '#/data/credits/rechargePendingOrder'
import {
  getRechargeFifteenMinuteRetentionRecord,
  recordRechargeOrderRetentionEligibility,
} from '#/data/credits/rechargeRetention'
import { answer, json, refusal } from '#/test/answer'
import { findPendingPayment, keepPendingPayment } from '../recharge/payment/pendingPayment'
import { isDisabled } from '#/test/isDisabled'
import { renderAt } from '#/test/renderAt'
import { noteFifteenMinuteEligibility } from './offers/fifteenMinuteEligibility'
import { getPhaseAsAnswered } from './getPhaseAsAnswered'
import OrderFollowUp from './OrderFollowUp'
import RechargePendingOrderHomeBanner from './RechargePendingOrderHomeBanner'

const MINUTE = 60_000
// As the answers of the tests are dated.
const serverNow = Date.parse('2026-01-01T00:00:00.000Z')
const at = (minutes: number) => new Date(serverNow + minutes * MINUTE).toISOString()
const balance = vi.fn(() => ({ balance: 330 }))
const offer = {
  eligible: true,
  package: { price: 30, totalPoints: 360, extraRetentionRatio: 0.125 },
}

const offering = {
  'GET /payments/retention/eligibility': offer,
  'POST /payments/retention/consume': null,
}

const open = (address = '/en/creation') =>
  renderAt(
    address,
    <>
      <OrderFollowUp />
      <RechargePendingOrderHomeBanner />
    </>,
  )
const backend = (routes: Parameters<typeof answer>[0]) =>
  answer({ 'GET /users/7/credits/balance': balance, ...routes })
const openOrder = (more: object) =>
  saveRechargePendingOrderRecord(7, { orderUUID: 'o-1', coins: 120, open: true, ...more })

beforeEach(() => {
  balance.mockClear()
  useUserStore.getState().setAuth({ id: 7 }, 'token')
})

test('coins that have come are told and counted, until their owner has seen it', async () => {
  let status = 'processing'
  backend({ 'GET /payments/orders/o-1': () => ({ status }) })
  openOrder({ status: 'pending' })
  open()
  expect(screen.getByRole('status', { name: 'Order processing' })).toBeTruthy()
  await waitFor(() => expect(getRechargePendingOrderRecord(7)?.status).toBe('processing'))
  expect(balance).not.toHaveBeenCalled()

  status = 'paid'
  act(() => void document.dispatchEvent(new Event('visibilitychange')))
  const news = await screen.findByRole('status', { name: 'Payment successful' })
  expect(news.textContent).toContain('The 120 coins')
  expect(balance).toHaveBeenCalledOnce()
  await userEvent.click(screen.getByRole('button', { name: 'Close' }))
  expect(screen.queryByRole('status')).toBeNull()
})

test('an answer about an order leaves alone the one that another tab has placed meanwhile', async () => {
  let arrive = (_: unknown) => {}
  const asked = vi.fn(() => new Promise((resolve) => (arrive = resolve)))
  backend({ 'GET /payments/orders/o-1': asked })
  openOrder({ status: 'pending' })
  open()
  await waitFor(() => expect(asked).toHaveBeenCalled())
  // The browser has not told of it yet.
  const [key = ''] = Object.keys(localStorage).filter((name) => name.includes('pending_order'))
  localStorage.setItem(key, localStorage.getItem(key)!.replace('o-1', 'o-2'))
  await act(async () => arrive({ status: 'paid' }))
  expect(getRechargePendingOrderRecord(7)).toMatchObject({ orderUUID: 'o-2', status: 'pending' })
})

test('an order that has run out counts as unpaid only once the backend has said so', async () => {
  let arrive = (_: unknown) => {}
  const said = new Promise((resolve) => (arrive = resolve))
  const expiresAt = at(-1)
  backend({ 'GET /payments/orders/o-1': said })
  openOrder({ status: 'pending', expiresAt, checkedAt: serverNow - 5 * MINUTE })
  const { router } = open()
  expect(screen.getByRole('status', { name: 'Order processing' })).toBeTruthy()
  await act(async () => arrive({ status: 'pending', expiresAt }))
  await screen.findByRole('status', { name: 'Payment not received yet' })
  await userEvent.click(screen.getByRole('button', { name: 'Feedback' }))
  const { pathname, search } = router.state.location
  expect(pathname + search).toBe(
    '/en/personal/settings/feedback?from=recharge&prefill=unpaid-order',
  )
})

test('where the backend tells no time, an order runs out by the clock of this device', () => {
  const expiresAt = new Date(Date.now() - 1000).toISOString()
  const status = { status: 'pending', expiresAt }
  expect(getPhaseAsAnswered(applyRechargeOrderStatusToRecord(7, 'o-1', status, ''))).toBe('timeout')
})

test('an order past its end that the backend no longer knows is not waited for any longer', async () => {
  backend({})
  openOrder({ status: 'pending', expiresAt: at(-1), checkedAt: serverNow - 5 * MINUTE })
  open()
  await screen.findByRole('status', { name: 'Payment not received yet' })
})

/** An order was left unpaid twenty minutes ago. */
function leaveUnpaid() {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  const order = { orderUUID: 'o-1', packageId: '802', paymentMethod: 'alipay' }
  recordRechargeOrderRetentionEligibility(7, { ...order, offer: { eligible: true } })
  vi.advanceTimersByTime(20 * MINUTE)
}
const card = () => screen.findByRole('dialog', { name: 'One-time offer' })
/** The pay button of the card, once it can be pressed. */
async function payButton() {
  const pay = await screen.findByRole('button', { name: /¥30/ })
  await waitFor(() => expect(isDisabled(pay)).toBe(false))
  return pay
}
const press = (name: RegExp) => act(async () => screen.getByRole('button', { name }).click())

test('the offer comes when the backend can be asked, and is over once it is refused', async () => {
  leaveUnpaid()
  let isBusy = true
  let reported = (_: unknown) => {}
  const asked = vi.fn(() => (isBusy ? json(refusal(503, 'Busy'), 503) : offer))
  backend({
    'GET /payments/retention/eligibility': asked,
    'POST /payments/retention/consume': () => new Promise((resolve) => (reported = resolve)),
  })
  const { router } = open('/en/recharge')
  await act(() => vi.advanceTimersByTimeAsync(MINUTE))
  expect(asked).not.toHaveBeenCalled()
  await act(() => router.navigate('/en/personal'))
  await waitFor(() => expect(asked).toHaveBeenCalledOnce())
  isBusy = false
  await act(() => vi.advanceTimersByTimeAsync(MINUTE))
  expect((await card()).textContent).toContain('12.5%')

  await press(/^Leave anyway/)
  await act(async () => reported(null))
  expect(screen.queryByRole('dialog')).toBeNull()
  await waitFor(() =>
    expect(getRechargeFifteenMinuteRetentionRecord(7)).toMatchObject({
      status: 'dismissed',
      consumedAt: expect.any(Number),
    }),
  )
})

test('a payment page that is no web page is a failed order, and the offer stays', async () => {
  leaveUnpaid()
  const orders: unknown[] = []
  let order: object = { orderUUID: 'o-2', payURL: 'javascript:alert(1)' }
  backend({
    ...offering,
    'POST /payments/recharge': ({ body }: { body: unknown }) => {
      orders.push(body)
      return order
    },
  })
  open('/pt-br/creation')
  const pay = await payButton()
  await press(/¥30/)
  await waitFor(() => expect(isDisabled(pay)).toBe(false))
  expect(orders).toMatchObject([
    { packageId: '802', retentionScenario: '15min', sourcePageKey: 'pt_br_retention_15min' },
  ])
  order = { orderUUID: 'o-3' }
  await press(/¥30/)
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  expect(balance).toHaveBeenCalledOnce()
  expect(getRechargePendingOrderRecord(7)).toBeNull()
})

test('an order from the card is followed until its coins are there', async () => {
  leaveUnpaid()
  const left = vi.spyOn(window.location, 'assign').mockImplementation(() => {})
  backend({
    ...offering,
    'POST /payments/recharge': { orderUUID: 'o-2', payURL: 'https://pay.test/' },
    'GET /payments/orders/o-2': { status: 'paid' },
  })
  open()
  await payButton()
  await press(/¥30/)
  expect(left).toHaveBeenCalledExactlyOnceWith('https://pay.test/')
  const news = await screen.findByRole('status', { name: 'Payment successful' })
  expect(news.textContent).toContain('The 360 coins')
  expect(balance).toHaveBeenCalled()
})

test('an order from the card takes the place of the older one of this tab', async () => {
  leaveUnpaid()
  const older = { orderUUID: 'o-1', payURL: 'https://pay.test/1', status: 'pending' }
  keepPendingPayment({ ...older, version: 1, userId: '7' })
  vi.spyOn(window.location, 'assign').mockImplementation(() => {})
  backend({
    ...offering,
    'POST /payments/recharge': { orderUUID: 'o-2', payURL: 'https://pay.test/2' },
    'GET /payments/orders/o-2': { status: 'processing' },
  })
  open()
  await payButton()
  await press(/¥30/)
  await waitFor(() => expect(findPendingPayment('7')?.orderUUID).toBe('o-2'))
})

test.each([
  ['has failed', { orderUUID: 'o-2', status: 'failed' }],
  ['is none', null],
])('an order from the card that %s does not count as paid', async (_, order) => {
  leaveUnpaid()
  backend({
    ...offering,
    'POST /payments/recharge': order,
  })
  open()
  await payButton()
  await press(/¥30/)
  await screen.findByText(/^Unable to confirm payment status/)
  expect(balance).not.toHaveBeenCalled()
  expect(await card()).toBeTruthy()
})

test.each([
  [
    'another payment is under way in another tab',
    { orderUUID: 'o-3', payURL: 'https://pay.test/3' },
    '/en/recharge',
  ],
  ['the order is paid after all', { orderUUID: 'o-1', status: 'paid' }, '/en/creation'],
])('the card orders nothing when %s', async (_, last, page) => {
  leaveUnpaid()
  const ordered = vi.fn(() => ({ orderUUID: 'o-2' }))
  backend({
    ...offering,
    'POST /payments/recharge': ordered,
  })
  const { router } = open()
  await payButton()
  saveRechargePendingOrderRecord(7, last)
  await press(/¥30/)
  await waitFor(() => expect(router.state.location.pathname).toBe(page))
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  expect(ordered).not.toHaveBeenCalled()
})

test('an order from the card whose answer comes on another page waits in the shop', async () => {
  leaveUnpaid()
  const left = vi.spyOn(window.location, 'assign').mockImplementation(() => {})
  let arrive = (_: unknown) => {}
  const ordered = vi.fn(() => new Promise((resolve) => (arrive = resolve)))
  backend({
    ...offering,
    'POST /payments/recharge': ordered,
  })
  const { router } = open()
  await payButton()
  await press(/¥30/)
  await waitFor(() => expect(ordered).toHaveBeenCalled())
  await act(() => router.navigate('/en/community'))
  await act(async () => arrive({ orderUUID: 'o-2', payURL: 'https://pay.test/2' }))
  await waitFor(() => expect(findPendingPayment('7')?.orderUUID).toBe('o-2'))
  expect(left).not.toHaveBeenCalled()
})

test('whoever has signed in since reads nothing of a late order from the card', async () => {
  leaveUnpaid()
  const ordered = vi.fn(() => {
    useUserStore.getState().setAuth({ id: 8 }, 'another')
    return { orderUUID: 'o-2' }
  })
  backend({ ...offering, 'POST /payments/recharge': ordered })
  open()
  await payButton()
  await press(/¥30/)
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull())
  expect(ordered).toHaveBeenCalled()
  expect(screen.queryByText('Top-up completed')).toBeNull()
})

test('where no answer names the package, the card knows it from the order', async () => {
  vi.useFakeTimers({ shouldAdvanceTime: true })
  backend({
    'GET /payments/retention/eligibility': { eligible: true },
    'POST /payments/retention/consume': null,
  })
  const order = { orderUUID: 'o-1', packageId: '802', paymentMethod: 'alipay' }
  await noteFifteenMinuteEligibility('7', order, { id: '802', price: 30, points: 300 })
  vi.advanceTimersByTime(20 * MINUTE)
  open()
  expect((await card()).textContent).toMatch(/330.*Pay ¥30 now/)
})

test('an offer that names no package yet is shown until the backend has told more', async () => {
  leaveUnpaid()
  let reported = (_: unknown) => {}
  backend({
    'GET /payments/retention/eligibility': { eligible: true, package: null },
    'POST /payments/retention/consume': () => new Promise((resolve) => (reported = resolve)),
  })
  open()
  expect((await card()).textContent).not.toContain('¥0')
  await act(async () => reported(offer))
  expect((await card()).textContent).toContain('360')
})
