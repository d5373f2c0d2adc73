// @vitest-environment node
import { beforeEach, expect, it } from 'vitest'
import { testBackend } from '../testBackend'
import { type Caller, callerAs, callerOf } from '../testClient'

const backend = await testBackend()
let mine: Caller
let id: string

beforeEach(async () => {
  const { user, accessToken } = await backend.signIn()
  mine = callerOf(backend, accessToken)
  id = user.id
})

const minute = 60_000
/**
 * Number makes the sums below work whether the balance arrives as text or as a number.
 */
const balance = async () =>
  Number((await mine('GET', `/users/${id}/credits/balance`)).data.availableBalance)
/**
 * What a test passes in more is spread last and so replaces the defaults.
 */
const order = async (more: Record<string, unknown> = {}) =>
  mine('POST', '/payments/recharge', {
    packageId: '802',
    paymentMethod: 'alipay',
    successUrl: `${backend.url}/en/recharge?success=true`,
    ...more,
  })
const statusOf = async (uuid: string) => (await mine('GET', `/payments/orders/${uuid}`)).data
/**
 * With redirect set to manual, fetch hands back the redirect itself, so a test can read its
 * location header. Otherwise it would follow the way back to the shop page.
 */
const press = (payURL: string, choice: string) =>
  fetch(payURL, { method: 'POST', body: new URLSearchParams({ choice }), redirect: 'manual' })

it('pays for an order once, however often the page is sent', async () => {
  const before = await balance()
  const { data } = await order()
  expect(data).toMatchObject({ status: 'pending', amount: 30, currency: 'CNY' })
  expect(await (await fetch(data.payURL)).text()).toContain('¥30')
  // Both turns lead back to the shop, but complete returns early once the status is completed, so
  // the second one moves no coins.
  for (let turn = 0; turn < 2; turn += 1) {
    const answer = await press(data.payURL, 'paid')
    expect(answer.headers.get('location')).toBe(`${backend.url}/en/recharge?success=true`)
  }
  expect(await statusOf(data.orderUUID)).toMatchObject({ status: 'completed', isCompleted: true })
  // The package has 300 points and a bonus of 30. The 300 for a first purchase are missing because
  // this account already has a RECHARGE row.
  expect(await balance()).toBe(before + 330)
})

it('confirms late payments after ten minutes and gives up unpaid orders after fifteen', async () => {
  const before = await balance()
  // One order for each way a payment can go: confirmed late, left alone and failed.
  const [late, unpaid, failed] = [(await order()).data, (await order()).data, (await order()).data]
  await press(late.payURL, 'later')
  await press(failed.payURL, 'failed')
  // Nine minutes stop just short of lateConfirmation; the next single minute reaches the ten at
  // which the coins arrive.
  backend.advance(9 * minute)
  expect((await statusOf(late.orderUUID)).isCompleted).toBe(false)
  expect(await balance()).toBe(before)
  backend.advance(minute)
  expect((await statusOf(late.orderUUID)).isCompleted).toBe(true)
  expect(await balance()).toBe(before + 330)
  expect((await statusOf(unpaid.orderUUID)).status).toBe('pending')
  // Ten and five minutes make the fifteen of orderLasts. The timer set in placeOrder turns an
  // order to expired only if it is still pending, so the failed one keeps its status.
  backend.advance(5 * minute)
  expect((await statusOf(unpaid.orderUUID)).status).toBe('expired')
  expect((await statusOf(failed.orderUUID)).status).toBe('failed')
  // Choosing to pay after the order has expired must bring no coins: the balance still holds just
  // the 330 of the late order.
  await press(unpaid.payURL, 'paid')
  expect(await balance()).toBe(before + 330)
})

it('pays at once where no page is needed', async () => {
  const before = await balance()
  // This method has no payment page, so the coins must be there as soon as the order is answered,
  // with no press and no waiting.
  const { data } = await order({ paymentMethod: 'confluxpay-apple-pay' })
  expect(data.payURL).toBeUndefined()
  expect(await balance()).toBe(before + 330)
})

// Each case changes one field of an order that is otherwise accepted, so the status belongs to
// that field. The 409 comes from placeOrder, which finds no entry in offersMade for this user and
// scenario.
it.each([
  ['a package that is gone', { packageId: '1' }, 404],
  ['an unknown way to pay', { paymentMethod: 'shells' }, 400],
  ['a way back to another site', { successUrl: 'https://elsewhere.test/' }, 400],
  ['an offer that was never made', { retentionScenario: 'leave' }, 409],
])('refuses %s', async (_, more, status) => {
  expect((await order(more)).status).toBe(status)
})

it('keeps orders to whom they belong', async () => {
  const { data } = await order()
  const other = await callerAs(backend, 'yuki_t')
  // Somebody else's order answers 404 and not 403, so the answer does not tell that the id exists.
  // The offer for an unpaid order follows the same rule.
  expect((await other('GET', `/payments/orders/${data.orderUUID}`)).status).toBe(404)
  const offer = `/payments/retention/eligibility?scenario=15min&orderUUID=${data.orderUUID}`
  expect((await other('GET', offer)).status).toBe(404)
})

it('makes each offer once, and the second chance only for an unpaid order', async () => {
  const eligible = async (query: string) =>
    (await mine('GET', `/payments/retention/eligibility?${query}`)).data.eligible
  expect(await eligible('scenario=leave&packageId=802')).toBe(true)
  // Consuming the offer records it in offersMade, and from then on mayHaveOffer says no.
  await mine('POST', '/payments/retention/consume', { scenario: 'leave' })
  expect(await eligible('scenario=leave&packageId=802')).toBe(false)

  const [paid, unpaid] = [(await order()).data, (await order()).data]
  await press(paid.payURL, 'paid')
  // This offer has not been made yet, so the refusal comes from the order being paid.
  expect(await eligible(`scenario=15min&orderUUID=${paid.orderUUID}`)).toBe(false)
  // Twenty minutes are past the fifteen an order lasts. An expired order still counts as unpaid,
  // since isPaid looks for completed and processing alone.
  backend.advance(20 * minute)
  const late = `scenario=15min&orderUUID=${unpaid.orderUUID}&currentPageType=creation`
  expect(await eligible(late)).toBe(true)
  const taken = await mine('POST', '/payments/retention/consume', {
    scenario: '15min',
    orderUUID: unpaid.orderUUID,
  })
  // The total is 300 points, 30 package bonus and 30 offer bonus, a tenth of the points.
  expect(taken.data).toMatchObject({ eligible: true, package: { totalPoints: 360 } })
  expect(await eligible(late)).toBe(false)

  const before = await balance()
  const { data } = await order({ retentionScenario: '15min' })
  await press(data.payURL, 'paid')
  expect(await balance()).toBe(before + 360)
  // The offer stays in offersMade after use. What closes it is the paid order with the same
  // scenario, which placeOrder finds first.
  expect((await order({ retentionScenario: '15min' })).status).toBe(409)
})

it('gives more for a first purchase only', async () => {
  await callerOf(backend)('POST', '/auth/register', { username: 'newbie', password: 'letters1' })
  // The helpers read mine when they are called, so from here on order and basic act for the
  // newcomer.
  mine = await callerAs(backend, 'newbie')
  const basic = async () =>
    (await mine('GET', '/point-packages')).data.find((sold: { id: string }) => sold.id === '802')
  expect(await basic()).toMatchObject({ totalPoints: 330, firstRechargeBonusPoints: 300 })
  await press((await order()).data.payURL, 'paid')
  expect(await basic()).toMatchObject({ totalPoints: 330, firstRechargeBonusPoints: 0 })
  const [row] = (await mine('GET', '/user-points/transactions')).data
  // The first purchase brings 300 + 30 + 300 = 630 coins. A balance of 690 afterwards means that
  // the account held 60 before.
  expect(row).toMatchObject({ type: 'RECHARGE', amount: 630, balanceAfter: 690 })
})

it('accounts for every coin', async () => {
  // A purchase, a check-in, a creation that works and one that fails: together they move coins in
  // different directions before the books are compared.
  await press((await order()).data.payURL, 'paid')
  await mine('POST', '/sign-in/sign', { activity_code: 'daily_sign_in_30' })
  const { data: tools } = await mine('GET', '/ai-tools?size=100')
  const tool = tools.find(({ name }: { name: string }) => name === 'text_to_image')
  for (const prompt of ['a lamp', 'failme']) {
    await mine('POST', '/ai-generations', { toolID: tool.id, generationParameters: { prompt } })
  }
  backend.advance(minute)
  const { data: rows } = await mine('GET', '/user-points/transactions?size=999')
  // Amounts are stored without a sign, also for CONSUME, so the type decides whether a row adds or
  // takes away, as in moveCoins. The sum can match the balance only if the coins an account starts
  // with have a row too.
  const sum = rows.reduce(
    (total: number, row: { type: string; amount: number }) =>
      total + (row.type === 'CONSUME' ? -row.amount : row.amount),
    0,
  )
  expect(sum).toBe(await balance())
  // moveCoins puts new rows at the front, so the first row holds the latest balance.
  expect(rows[0].balanceAfter).toBe(sum)
  const times = rows.map((row: { createdAt: string }) => row.createdAt)
  // The copy keeps sort from reordering times itself, which would make the comparison meaningless.
  expect(times).toEqual([...times].sort().reverse())
})
