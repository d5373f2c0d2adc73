import { act, cleanup, screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { useLocation } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import type { RechargeOrder } from '#/data/credits/rechargeApi'
import {
  getRechargePendingOrderRecord,
  saveRechargePendingOrderRecord,
  updateRechargePendingOrderRecord,
} from '#/data/credits/rechargePendingOrder'
import { recordRechargeOrderRetentionEligibility } from '#/data/credits/rechargeRetention'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { findPendingPayment, keepPendingPayment } from './payment/pendingPayment'
import { leaveToPay, placeRechargeOrder, type Purchase } from './payment/placeRechargeOrder'
import RechargePage from './RechargePage'

const PAY_URL = 'https://pay.test/a'
const packages = [
  { id: 1, price: 10, points: 100 },
  { id: 2, price: 30, points: 300 },
]
const shop = {
  'GET /point-packages': packages,
  'GET /payments/methods': [{ code: 'alipay', displayName: 'Alipay' }],
  'GET /payments/retention/eligibility': { eligible: false },
}
const left = vi.fn()
const orderOf = (userId: string, orderUUID: string) =>
  ({ version: 1, userId, orderUUID, payURL: PAY_URL, status: 'pending' }) as const

beforeEach(() => {
  left.mockReset()
  vi.spyOn(window.location, 'assign').mockImplementation(left)
  useUserStore.getState().setAuth({ id: 7 }, 'token')
})

/** The shop, and other pages that have nothing on them. */
const Site = () => (
  <NavigationTransitionProvider locale="en">
    {useLocation().pathname === '/en/recharge' && <RechargePage />}
  </NavigationTransitionProvider>
)
const open = (routes: Record<string, unknown>) => {
  const asked = answer({ ...shop, ...routes })
  const { router } = renderAt('/en/recharge', <Site />)
  const count = (call: string) =>
    asked.mock.calls.filter(([url, init]) =>
      `${init?.method ?? 'GET'} ${String(url)}`.includes(call),
    ).length
  return { router, count }
}
const payButton = () => screen.findByRole('button', { name: 'Pay ¥30 for coins' })
const question = () => screen.findByRole('dialog', { name: 'Did the top-up complete?' })
const noQuestion = () => expect(screen.queryByRole('dialog')).toBeNull()

test('an order is written down before anything else is asked, and nobody waits long for that', async () => {
  vi.useFakeTimers()
  answer({ 'GET /payments/retention/eligibility': () => new Promise(() => {}) })
  const order: RechargeOrder & { payURL: string } = { orderUUID: ' a ', payURL: PAY_URL }
  const purchase = { userId: '7', locale: 'en', pkg: { id: '2', price: 30, points: 300 } }
  const method = { code: 'alipay' }
  void leaveToPay({ ...purchase, method, scenario: 'leave' }, order, undefined, () => true)
  expect(getRechargePendingOrderRecord(7)).toMatchObject({
    orderUUID: 'a',
    amount: 30,
    coins: 330,
    paymentMethodName: 'alipay',
    open: false,
  })
  expect(sessionStorage.getItem('recharge_pending_order_uuid')).toBe('a')
  expect(left).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(3000)
  expect(left).toHaveBeenCalledExactlyOnceWith(PAY_URL)
})

test('two quick presses are one order', async () => {
  const order = () => ({ orderUUID: 'a', payURL: PAY_URL })
  const { count } = open({ 'POST /payments/recharge': order })
  const button = await payButton()
  act(() => {
    button.click()
    button.click()
  })
  await waitFor(() => expect(left).toHaveBeenCalledWith(PAY_URL))
  expect(count('/payments/recharge')).toBe(1)
})

test('who goes back from the payment page is asked at once', async () => {
  open({ 'POST /payments/recharge': { orderUUID: 'a', payURL: PAY_URL } })
  await userEvent.click(await payButton())
  await waitFor(() => expect(left).toHaveBeenCalled())
  expect(screen.queryByText(/^Processing/)).toBeTruthy()
  const comeBack = Object.assign(new Event('pageshow'), { persisted: true })
  act(() => void window.dispatchEvent(comeBack))
  expect(screen.queryByText(/^Processing/)).toBeNull()
  await question()
})

test.each([
  ['a payment page that is none', { orderUUID: 'a', payURL: 'javascript:alert(1)' }],
  ['an order that has failed', { orderUUID: 'a', status: 'failed' }],
  ['an answer without an order', null],
  ['one with an empty order', {}],
])('%s is neither paid nor to be paid', async (_, order) => {
  const { count } = open({ 'POST /payments/recharge': order })
  await userEvent.click(await payButton())
  await screen.findByText(/Failed to create recharge order/)
  expect(count('/credits/balance')).toBe(0)
  expect(left).not.toHaveBeenCalled()
  expect(sessionStorage.getItem('recharge_pending_pay_url')).toBeNull()
})

test.each([{ orderUUID: 'a' }, { amount: 30 }])(
  'an order that is paid at once shows its coins, even if the balance was read just before: %j',
  async (order) => {
    const { count } = open({
      'POST /payments/recharge': order,
      'GET /users/7/credits/balance': { availableBalance: '2,330' },
    })
    await userEvent.click(await payButton())
    await screen.findByText('2330')
    await userEvent.click(await payButton())
    await waitFor(() => expect(count('/credits/balance')).toBe(2))
    noQuestion()
  },
)

test('only who has ordered is asked how the payment went, also after signing in again', async () => {
  keepPendingPayment(orderOf('8', 'a'))
  open({})
  await payButton()
  noQuestion()
  act(() => useUserStore.getState().clearAuth())
  act(() => useUserStore.getState().setAuth({ id: 8 }, 'another'))
  await question()
  await userEvent.click(screen.getByRole('button', { name: 'Continue' }))
  expect(left).toHaveBeenCalledWith(PAY_URL)
})

test('while another tab has left to pay, a press brings up the question and no second order', async () => {
  const { count } = open({})
  const button = await payButton()
  saveRechargePendingOrderRecord(7, orderOf('7', 'a'))
  await userEvent.click(button)
  await question()
  expect(count('/payments/recharge')).toBe(0)

  await userEvent.click(screen.getByRole('button', { name: 'Close' }))
  await waitFor(noQuestion)
  await userEvent.click(button)
  await waitFor(() => expect(count('/payments/recharge')).toBe(1))
})

test('a payment that is not confirmed yet is followed from the home page', async () => {
  keepPendingPayment({ ...orderOf('7', 'a'), coins: 330 })
  const { router } = open({ 'GET /payments/orders/a': { status: 'processing' } })
  await question()
  await userEvent.click(screen.getByRole('button', { name: 'Completed' }))
  await waitFor(() => expect(router.state.location.pathname).toBe('/en/creation'))
  const record = getRechargePendingOrderRecord(7)
  expect(record).toMatchObject({ orderUUID: 'a', coins: 330, status: 'processing', open: true })
  expect(sessionStorage.getItem('recharge_pending_order_uuid')).toBeNull()
})

test('a confirmed payment leaves the order of another tab alone', async () => {
  keepPendingPayment(orderOf('7', 'a'))
  saveRechargePendingOrderRecord(7, { orderUUID: 'b', open: true })
  open({ 'GET /payments/orders/a': { status: 'paid' } })
  await question()
  await userEvent.click(screen.getByRole('button', { name: 'Completed' }))
  await screen.findByText('Payment successful! Please check your coins.')
  expect(getRechargePendingOrderRecord(7)).toMatchObject({ orderUUID: 'b', open: true })
  await waitFor(noQuestion)
})

test('an answer about an older order does not end the following of a newer one', async () => {
  keepPendingPayment(orderOf('7', 'a'))
  saveRechargePendingOrderRecord(7, { orderUUID: 'b', open: true })
  open({ 'GET /payments/orders/a': { status: 'expired' } })
  await question()
  await userEvent.click(screen.getByRole('button', { name: 'Completed' }))
  await screen.findByText(/^Payment has not completed yet/)
  expect(getRechargePendingOrderRecord(7)).toMatchObject({ orderUUID: 'b', open: true })
})

test.each([
  ['given up', { payURL: undefined }, false],
  ['paid', { status: 'paid' }, true],
])('an order that another tab has %s is not led to from here', async (_, change, isPaid) => {
  keepPendingPayment(orderOf('7', 'a'))
  const { count } = open({ 'GET /users/7/credits/balance': { availableBalance: 330 } })
  await question()
  updateRechargePendingOrderRecord(7, change)
  await userEvent.click(screen.getByRole('button', { name: 'Continue' }))
  await waitFor(noQuestion)
  expect(left).not.toHaveBeenCalled()
  expect(count('/credits/balance')).toBe(isPaid ? 1 : 0)
})

test('the offer to who leaves sells nothing while another tab has left to pay', async () => {
  const { count } = open({
    'GET /payments/retention/eligibility': { eligible: true },
    'POST /payments/retention/consume': null,
  })
  await payButton()
  await userEvent.click(screen.getByRole('button', { name: 'Back' }))
  const pay = await screen.findByRole('button', { name: 'Pay ¥10 now' })
  saveRechargePendingOrderRecord(7, orderOf('7', 'a'))
  await userEvent.click(pay)
  await question()
  expect(count('POST /api/payments/recharge')).toBe(0)
})

test.each(['here', 'in another tab', 'on another device'])(
  'who has paid %s gets no first bonus again',
  async (place) => {
    const first = { ...packages[1], firstRechargeBonusPoints: 300 }
    let sold = [first]
    open({ 'GET /point-packages': () => sold, 'POST /payments/recharge': { orderUUID: 'a' } })
    const button = await payButton()
    expect(screen.getByText('1st')).toBeTruthy()
    sold = [{ ...first, firstRechargeBonusPoints: 0 }]
    if (place === 'here') await userEvent.click(button)
    else if (place === 'on another device')
      act(() => void document.dispatchEvent(new Event('visibilitychange')))
    else act(() => void saveRechargePendingOrderRecord(7, { orderUUID: 'b', status: 'paid' }))
    await waitFor(() => expect(screen.queryByText('1st')).toBeNull())
  },
)

test.each([
  ['a first purchase, which brings more', 600, packages],
  ['a later one, for which an old price list promises as much', 300, null],
])('%s: an order whose answer is lost is not paid twice', async (_, amount, renewed) => {
  const paid: object[] = []
  let looks = 0
  const first = { ...packages[1], firstRechargeBonusPoints: '300' }
  const { count } = open({
    'GET /point-packages': () => (paid.length && renewed ? renewed : [first]),
    'GET /payments/methods': [{ code: 'phone' }, { code: 'card' }],
    'POST /payments/recharge': () => {
      paid.push({ type: 'RECHARGE', amount, createdAt: '2026-01-01T00:00:01Z' })
      return json(refusal(504, 'No answer'), 504)
    },
    'GET /user-points/transactions': () => (looks++ ? paid : json(refusal(503, ''), 503)),
    'GET /users/7/credits/balance': { availableBalance: 630 },
  })
  await userEvent.click(await payButton())
  await screen.findByText('No answer')
  cleanup()
  renderAt('/en/recharge?from=home', <Site />)
  await userEvent.click(await screen.findByRole('button', { name: 'card' }))
  await userEvent.click(await payButton())
  await screen.findByText('Recharge order created successfully')
  expect(count('POST /api/payments/recharge')).toBe(1)
})

const basic = { id: '2', price: 30, points: 300 }
const first = { ...basic, firstRechargeBonusPoints: 300 }
type Chosen = Pick<Purchase, 'pkg' | 'scenario'>
/** How many orders are sent when the first one has no answer and the history then shows so many coins. */
async function ordersOf(before: Chosen, amount: number, after: Chosen) {
  const paid = [{ type: 'RECHARGE', amount, createdAt: '2026-01-01T00:00:01Z' }]
  let looks = 0
  const ordered = vi.fn(() => json(refusal(504, 'No answer'), 504))
  answer({
    'POST /payments/recharge': ordered,
    'GET /user-points/transactions': () => (looks++ ? paid : json(refusal(503, ''), 503)),
  })
  const purchase = { userId: '7', locale: 'en', method: { code: 'card' } }
  await placeRechargeOrder({ ...purchase, ...before })
  await placeRechargeOrder({ ...purchase, ...after })
  return ordered.mock.calls.length
}

test.each<[string, Chosen, number, Chosen]>([
  ['an offer, then without it', { pkg: basic, scenario: 'leave' }, 330, { pkg: basic }],
  ['an offer with an old price list', { pkg: first, scenario: 'leave' }, 330, { pkg: first }],
  ['the same, before a reload', { pkg: first, scenario: 'leave' }, 330, { pkg: basic }],
  ['an offer that was over, a reload', { pkg: first, scenario: 'leave' }, 600, { pkg: basic }],
  ['an old price, then an offer', { pkg: first }, 300, { pkg: basic, scenario: 'leave' }],
])('who buys the same again pays once: %s', async (_, before, amount, after) => {
  expect(await ordersOf(before, amount, after)).toBe(1)
})

test('a cheaper package that was paid meanwhile does not pass for the one in doubt', async () => {
  const dearer = { id: '3', price: 60, points: 690, firstRechargeBonusPoints: 300 }
  expect(await ordersOf({ pkg: dearer }, 630, { pkg: dearer })).toBe(2)
})

test('who leaves after a purchase whose answer was lost is not offered another one', async () => {
  const { router } = open({
    'GET /payments/retention/eligibility': { eligible: true },
    'POST /payments/recharge': () => json(refusal(504, 'No answer'), 504),
  })
  await userEvent.click(await payButton())
  await screen.findByText('No answer')
  await userEvent.click(screen.getByRole('button', { name: 'Back' }))
  await waitFor(() => expect(router.state.location.pathname).toBe('/en/creation'))
})

test('a purchase is confirmed without waiting for balance or prices, and without a word of them', async () => {
  let isDown = false
  open({
    'GET /point-packages': () => (isDown ? json(refusal(503, 'No prices'), 503) : packages),
    'POST /payments/recharge': () => {
      isDown = true
      return { orderUUID: 'a' }
    },
    'GET /users/7/credits/balance': () => new Promise(() => {}),
  })
  await userEvent.click(await payButton())
  await screen.findByText('Recharge order created successfully')
  noQuestion()
  await act(async () => {})
  expect(screen.queryByText('No prices')).toBeNull()
})

const { setAuth, expireAuth } = useUserStore.getState()
test.each([
  ['whoever has signed in since', false, () => setAuth({ id: 8 }, 'another')],
  ['its owner, who only has to sign in again,', true, expireAuth],
])('%s reads of a late purchase: %s', async (_, isTold, change) => {
  open({
    'POST /payments/recharge': () => {
      change()
      return { orderUUID: 'a' }
    },
  })
  await userEvent.click(await payButton())
  await act(async () => {})
  const news = screen.queryByText('Recharge order created successfully')
  expect(news !== null).toBe(isTold)
})

test.each([300, 0])('other moves of coins do not pass for a purchase of %i', async (points) => {
  const createdAt = '2026-01-01T00:00:01Z'
  open({
    'GET /point-packages': [{ ...basic, points }],
    'POST /payments/recharge': () => json(refusal(504, 'Nobody answers'), 504),
    'GET /user-points/transactions': [
      { type: 'CONSUME', amount: 300, createdAt },
      { type: 'REFUND', amount: 300, createdAt },
      { type: 'PICTURE', amount: -8, createdAt },
      { type: 'PICTURE', amount: 0, createdAt },
    ],
  })
  await userEvent.click(await payButton())
  await screen.findByText('Nobody answers')
})

test('who has paid and closes the question is told so, and is offered nothing', async () => {
  keepPendingPayment(orderOf('7', 'a'))
  const offer = { eligible: true }
  const order = { orderUUID: 'a', packageId: '2', paymentMethod: 'alipay', offer }
  recordRechargeOrderRetentionEligibility('7', order)
  const { count } = open({ 'GET /payments/orders/a': { status: 'completed' } })
  await question()
  await userEvent.click(screen.getByRole('button', { name: 'Close' }))
  await screen.findByText('Payment successful! Please check your coins.')
  expect(count('/payments/orders/a')).toBe(1)
  await waitFor(noQuestion)
  expect(findPendingPayment('7')).toBeNull()
})

test('who wants to go on with a payment that has failed is not led to a dead payment page', async () => {
  keepPendingPayment(orderOf('7', 'a'))
  open({
    'GET /payments/orders/a': { status: 'failed' },
    'POST /payments/recharge': { orderUUID: 'b', payURL: 'https://pay.test/b' },
  })
  await question()
  await userEvent.click(screen.getByRole('button', { name: 'Continue' }))
  await waitFor(noQuestion)
  expect(left).not.toHaveBeenCalled()
  await userEvent.click(await payButton())
  await waitFor(() => expect(left).toHaveBeenCalledExactlyOnceWith('https://pay.test/b'))
})

test('an order that is answered after the shop was left waits there', async () => {
  let arrive = (_: unknown) => {}
  const { router, count } = open({
    'POST /payments/recharge': () => new Promise((resolve) => (arrive = resolve)),
  })
  await userEvent.click(await payButton())
  await waitFor(() => expect(count('POST /api/payments/recharge')).toBe(1))
  await act(() => router.navigate('/en/community'))
  await act(async () => arrive({ orderUUID: 'a', payURL: PAY_URL }))
  await waitFor(() => expect(findPendingPayment('7')?.orderUUID).toBe('a'))
  await waitFor(() => expect(count('/payments/retention/eligibility')).toBe(2))
  await act(async () => {})
  expect(left).not.toHaveBeenCalled()

  await act(() => router.navigate('/en/recharge'))
  await question()
})

test('a payment that is looked up after the shop was left throws nobody out of another page', async () => {
  let arrive = (_: unknown) => {}
  keepPendingPayment(orderOf('7', 'a'))
  const { router } = open({
    'GET /payments/orders/a': () => new Promise((resolve) => (arrive = resolve)),
  })
  await question()
  await userEvent.click(screen.getByRole('button', { name: 'Completed' }))
  await act(() => router.navigate('/en/community'))
  await act(async () => arrive({ status: 'processing' }))
  await waitFor(() => expect(getRechargePendingOrderRecord(7)?.open).toBe(true))
  expect(router.state.location.pathname).toBe('/en/community')
})

test('a package list that does not come can be asked for again', async () => {
  let isDown = true
  open({ 'GET /point-packages': () => (isDown ? json(refusal(500, ''), 500) : packages) })
  const retry = await screen.findByRole('button', { name: 'Retry' })
  expect(screen.queryByText('No amount options for this method')).toBeNull()
  isDown = false
  await userEvent.click(retry)
  await payButton()
})
