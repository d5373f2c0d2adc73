/*
 * Checks what happens to people who leave the coin shop or the payment page without paying: which
 * offer they see, how often, and how their order is followed afterwards. The small helpers open
 * the shop, leave an order unpaid and answer the offer, and each test puts them together in its
 * own order. Where time matters, the backend's clock and the page's are moved separately.
 */
import type { Page } from '@playwright/test'
import { expectAccessible } from './expectAccessible'
import { expect, test } from './test'

const MINUTE = 60_000
const consumed = 'POST /payments/retention/consume'

const openShop = async (page: Page) => {
  await page.getByRole('group', { name: /^Top-up/ }).click()
  await expect(page.getByRole('button', { name: /^Pay ¥30/ })).toBeEnabled()
}
async function leaveOrderUnpaid(page: Page) {
  await openShop(page)
  await page.getByRole('button', { name: /^Pay ¥30/ }).click()
  await page.getByText('Back without paying').click()
}
const back = (page: Page) => page.getByRole('button', { name: 'Back' }).click()
const offer = (page: Page) => page.getByRole('dialog', { name: /^One-time offer/ })
const leave = (page: Page) =>
  offer(page)
    .getByRole('button', { name: /^Leave anyway/ })
    .click()

test.beforeEach(({ signIn }) => signIn())

test('leaving the coin shop brings one offer, and holds nobody whose line is bad', async ({
  page,
  backend,
}) => {
  // Both failures fall on the first visit, whose leaving must work all the same. Opening the shop
  // again then has to bring the request through.
  backend.fail(consumed, 503, 'Busy', { times: 2 })
  await page.goto('/en/works-wall')
  await openShop(page)
  await back(page)
  await expect(offer(page)).toContainText('Extra bonus this time')
  await leave(page)
  await expect(page).toHaveURL(/works-wall/)

  await openShop(page)
  // The backend learns now what it could not be told before.
  await expect.poll(() => backend.received(consumed).map(({ status }) => status)).toContain(200)
  // The offer was used up on the first visit, so this time back leads straight out.
  await back(page)
  await expect(page).toHaveURL(/works-wall/)
})

test('the browser’s own back button is held once as well', async ({ page, backend }) => {
  await page.goto('/en/works-wall')
  await openShop(page)
  await page.goBack()
  await expect(offer(page)).toBeVisible()
  // The first step back is held: the offer opens and the address stays with the shop. The second
  // goes through, and the backend has been told once.
  await expect(page).toHaveURL(/recharge/)
  await page.goBack()
  await expect(page).toHaveURL(/works-wall/)
  expect(backend.received(consumed)).toHaveLength(1)
})

test('a backend that says nothing keeps nobody at the door for long', async ({ page, backend }) => {
  // The answer takes far longer than the check below waits, so back must give up on it and go. The
  // shop was opened directly, hence the way out leads home.
  backend.delay('GET /payments/retention/eligibility', MINUTE)
  await page.goto('/en/recharge')
  await back(page)
  await expect(page).toHaveURL('/en/creation')
})

test('who comes back without paying gets an offer there, and does not leave to the payment page', async ({
  page,
}) => {
  await page.goto('/en/works-wall')
  await leaveOrderUnpaid(page)
  await page.getByRole('button', { name: 'Close' }).click()
  await expect(offer(page)).toContainText('¥30')
  await leave(page)
  await expect(page).toHaveURL('/en/creation')
})

test('an order left unpaid is offered again after twenty minutes, with more coins', async ({
  page,
  backend,
}) => {
  // The clock goes in before the page loads, so that timers set during loading run on it too.
  await page.clock.install()
  await page.goto('/en/creation')
  await leaveOrderUnpaid(page)
  await page.getByRole('button', { name: 'Completed' }).click()
  await expect(page.getByRole('status', { name: 'Order processing' })).toBeVisible()

  // The backend judges the age of the order by its own clock and the page runs its timers on the
  // other, so both have to move.
  backend.advance(20 * MINUTE)
  await page.clock.fastForward(20 * MINUTE)
  await expect(page.getByRole('status', { name: 'Payment not received yet' })).toBeVisible()
  await expect(offer(page)).toContainText('360')
  await expectAccessible(page, 'the offer for an unpaid order')
  await offer(page).getByRole('button', { name: 'Pay ¥30 now' }).click()
  await page.getByRole('button', { name: /^Paid/ }).click()
  await expect(page).toHaveURL('/en/creation?success=true')
  await expect(page.getByRole('status', { name: 'Payment successful' })).toContainText('360 coins')
  await page.goto('/en/credits/history')
  await expect(page.getByRole('listitem').first()).toContainText('+360')
  await page.goto('/en/creation')
  await expect(offer(page)).toBeHidden()
})

test('an order paid from the offer is followed, whatever older one was never settled', async ({
  page,
  backend,
}) => {
  await page.clock.install()
  await page.goto('/en/creation')
  await leaveOrderUnpaid(page)
  await expect(page.getByRole('button', { name: 'Completed' })).toBeVisible()
  // A full load leaves the first order behind unsettled. It is the older one that must not be
  // mistaken for the order paid from the offer.
  await page.goto('/en/creation')

  backend.advance(20 * MINUTE)
  await page.clock.fastForward(20 * MINUTE)
  await offer(page).getByRole('button', { name: 'Pay ¥30 now' }).click()
  await page.getByRole('button', { name: /^Later/ }).click()
  const news = (title: string) => page.getByRole('status', { name: title })
  await expect(news('Order processing')).toBeVisible()
  await openShop(page)
  await page.getByRole('button', { name: 'Completed' }).click()
  await expect(page).toHaveURL('/en/creation')
  await expect(news('Order processing')).toBeVisible()
  backend.advance(10 * MINUTE)
  // The backend needs the ten minutes for the payment to arrive; the page needs just enough time
  // to ask again. The 360 coins show that it is the offer's order that was followed.
  await page.clock.fastForward(MINUTE)
  await expect(news('Payment successful')).toContainText('360 coins')
})
