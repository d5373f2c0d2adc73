import type { Page } from '@playwright/test'
import type { Backend } from '../backend/server'
import { callerOf, type Caller } from '../backend/testClient'
import { expect, test } from './test'

const MINUTE = 60_000

const payFor = (page: Page, price: string) =>
  page.getByRole('button', { name: `Pay ${price} for coins` }).click()
const question = (page: Page) => page.getByRole('dialog', { name: 'Did the top-up complete?' })
/** On the payment page, and back in the shop. */
async function completePayment(page: Page) {
  await page.getByRole('button', { name: /^Paid/ }).click()
  await question(page).getByRole('button', { name: 'Completed' }).click()
  await expect(page.getByText('Payment successful! Please check your coins.')).toBeVisible()
}

/** Somebody new who has spent the welcome gift to the last coin. */
async function joinAndSpendAll(backend: Backend) {
  await callerOf(backend)('POST', '/auth/register', { username: 'newbie', password: 'letters1' })
  const mine: Caller = callerOf(backend, (await backend.signIn('newbie')).accessToken)
  const { data: tools } = await mine('GET', '/ai-tools?size=100')
  const tool = tools.find(({ name }: { name: string }) => name === 'text_to_image')
  const work = { toolID: tool.id, generationParameters: { prompt: 'A lamp' } }
  for (let coins = 60; coins > 0; coins -= tool.costPoints)
    await mine('POST', '/ai-generations', work)
  return `/en/creation/tools/ai-tool?id=${tool.id}`
}

for (const [device, width, height] of [
  ['phone', 390, 844],
  ['desktop', 1280, 800],
] as const) {
  test(`from too few coins to a picture on a ${device}`, async ({ page, backend, signIn }) => {
    await page.setViewportSize({ width, height })
    const tool = await joinAndSpendAll(backend)
    await signIn('newbie')
    await page.goto(tool)
    const generate = page.getByRole('button', { name: /^Generate/ })
    await expect(page.getByText('Remaining 0 coins')).toBeVisible()
    await page.getByLabel('Prompt').fill('A lighthouse in the rain')
    await generate.click()
    await page.getByRole('button', { name: 'Top up' }).click()

    await payFor(page, '¥30')
    await completePayment(page)
    await expect(page.getByText('My wallet: 630 Coins')).toBeVisible()

    // Not to the payment page, which comes before this one.
    await page.getByRole('button', { name: 'Back' }).click()
    await expect(page).toHaveURL('/en/creation')
    await page.goto(tool)
    await expect(page.getByText('Remaining 630 coins')).toBeVisible()
    await page.getByLabel('Prompt').fill('A lighthouse in the rain')
    await generate.click()
    await expect(page.getByRole('article', { name: 'A lighthouse in the rain' })).toBeVisible()
    backend.advance(MINUTE)
    await page.getByRole('tab', { name: /^Records/ }).click()
    await page.getByRole('button', { name: 'View' }).first().click()
    const picture = page.getByRole('img', { name: 'preview media' })
    await expect
      .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
      .toBeGreaterThan(0)
  })
}

test('an order that is confirmed late raises the balance wherever its owner is', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/recharge')
  const wallet = page.getByText(/^My wallet: [1-9]\d* Coins$/)
  const before = Number(/\d+/.exec(await wallet.innerText())![0])
  await payFor(page, '¥30')
  await page.getByRole('button', { name: /^Later/ }).click()
  await question(page).getByRole('button', { name: 'Completed' }).click()
  await expect(page).toHaveURL('/en/creation')
  const news = (title: string) => page.getByRole('status', { name: title })
  await expect(news('Order processing')).toBeVisible()

  await page.goto('/en/personal')
  backend.advance(10 * MINUTE)
  const asked = page.waitForResponse(/\/credits\/balance$/)
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')))
  await asked
  await page.goto('/en/creation')
  await expect(news('Payment successful')).toContainText('The 330 coins')
  await expect(
    page.getByRole('group', { name: `Top-up · ${(before + 330).toLocaleString('en')}` }),
  ).toBeVisible()
})

test('a second tab asks about the payment of the first before it sells anything', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/recharge')
  await payFor(page, '¥30')
  await expect(page.getByRole('button', { name: /^Paid/ })).toBeVisible()

  const second = await page.context().newPage()
  await second.goto('/en/recharge')
  await question(second).getByRole('button', { name: 'Continue' }).click()
  await completePayment(second)
  await completePayment(page)
  expect(backend.received('POST /payments/recharge')).toHaveLength(1)
})

test.describe('a bad line', () => {
  // React tells of the code that did not come.
  test.use({ expectedErrors: [/Failed to fetch dynamically imported module/] })

  test('on a line that breaks now and then nobody is stuck in the shop, or thrown out of another page', async ({
    page,
    backend,
    signIn,
  }) => {
    await signIn()
    await page.goto('/en/creation')
    await page.getByRole('group', { name: /^Top-up/ }).click()
    backend.delay('POST /payments/recharge', 2000, 1)
    await payFor(page, '¥30')
    await page.goBack()
    await expect(page).toHaveURL('/en/creation')
    await expect.poll(() => backend.received('POST /payments/recharge')[0]?.status).toBe(200)
    await expect.poll(() => backend.received('GET /payments/retention/eligibility')).not.toEqual([])
    await expect(page).toHaveURL('/en/creation')

    const code = /RechargePaymentInquiryModal.*\.js/
    await page.route(code, (route) => route.abort())
    await page.getByRole('group', { name: /^Top-up/ }).click()
    await expect(page.getByRole('alert')).toContainText('Network error')
    await page.unroute(code)
    await payFor(page, '¥30')
    await question(page).getByRole('button', { name: 'Continue' }).click()
    await completePayment(page)
    expect(backend.received('POST /payments/recharge')).toHaveLength(1)
  })

  test('who closes the question stays in the shop, also when the offer that follows does not come', async ({
    page,
    signIn,
  }) => {
    await signIn()
    await page.goto('/en/creation')
    await page.getByRole('group', { name: /^Top-up/ }).click()
    await payFor(page, '¥30')
    await page.route(/RechargeRetentionOfferModal.*\.js/, (route) => route.abort())
    await page.getByText('Back without paying').click()
    await question(page).getByRole('button', { name: 'Close' }).click()
    await expect(page.getByRole('alert')).toContainText('Network error')
    await payFor(page, '¥30')
    await expect(page.getByRole('button', { name: /^Paid/ })).toBeVisible()
  })
})

test('a question left open in a second tab leads to no order that was given up in the first', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/recharge')
  await payFor(page, '¥30')
  await page.getByText('Back without paying').click()
  const second = await page.context().newPage()
  await second.goto('/en/recharge')
  await expect(question(second)).toBeVisible()

  await question(page).getByRole('button', { name: 'Close' }).click()
  await page.getByRole('button', { name: /^Leave anyway/ }).click()
  await expect(page).toHaveURL('/en/creation')
  await question(second).getByRole('button', { name: 'Continue' }).click()
  await expect(question(second)).toBeHidden()
  await payFor(second, '¥30')
  await completePayment(second)
  expect(backend.received('POST /payments/recharge')).toHaveLength(2)
})

test('who loads the page anew while a purchase is under way pays once', async ({
  page,
  backend,
  signIn,
}) => {
  await signIn()
  const buy = async () => {
    await page.getByRole('button', { name: 'Apple Pay' }).click()
    await payFor(page, '¥30')
  }
  await page.goto('/en/recharge')
  backend.delay('POST /payments/recharge', 3000, 1)
  await buy()
  await expect.poll(() => backend.received('POST /payments/recharge')).toHaveLength(1)
  await page.reload()
  await buy()
  await expect(page.getByText('Recharge order created successfully')).toBeVisible()
  expect(backend.received('POST /payments/recharge')).toHaveLength(1)
})
