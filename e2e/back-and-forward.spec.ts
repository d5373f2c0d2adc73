import type { Page } from '@playwright/test'
import { expect, test } from './test'

const desktop = { width: 1280, height: 800 }

const tab = (page: Page, name: string) =>
  page.getByRole('navigation').getByRole('link', { name, exact: true })
const overlay = (page: Page) => page.getByRole('status', { name: 'Loading' })

test.describe('on a desktop', () => {
  test.use({ viewport: desktop })

  test('a step back before the new screen is drawn leaves the old one open', async ({ page }) => {
    await page.goto('/en/works-wall')
    await tab(page, 'Create').click()
    await expect(page.getByRole('heading', { name: 'Core Plays' })).toBeVisible()
    // The browser draws the new screen in pieces: the step falls between two of them or not.
    for (let attempt = 0; attempt < 6; attempt++) {
      await tab(page, 'Explore').evaluate(async (link: HTMLElement) => {
        const { pathname } = location
        link.click()
        while (location.pathname === pathname) await new Promise((next) => setTimeout(next))
        history.back()
      })
      await expect(page).toHaveURL('/en/creation')
      await expect(overlay(page)).toBeHidden({ timeout: 3000 })
    }
  })

  test('a step back while the page starts leads to the page before', async ({ page }) => {
    await page.goto('/en/creation')
    await page.waitForLoadState('networkidle')
    await tab(page, 'Explore').click()
    await expect(page.getByRole('tab', { name: 'Topic' })).toBeVisible()
    let arrive = () => {}
    const line = new Promise<void>((resolve) => (arrive = resolve))
    await page.route('**/CommunityPage-*.js', (route) => line.then(() => route.continue()))
    await page.reload({ waitUntil: 'commit' })
    // The app's own script is there, and waits for the screen's.
    await page.waitForFunction(() => window.__MIVO_IN_SITE_HISTORY_INSTALLED__)
    await page.evaluate(() => history.back())
    await expect(page).toHaveURL('/en/creation')
    const devtools = await page.context().newCDPSession(page)
    await devtools.send('Emulation.setCPUThrottlingRate', { rate: 6 })
    arrive()
    await expect(page.getByRole('heading', { name: 'Core Plays' })).toBeVisible()
    await expect(page.getByRole('tab', { name: 'Topic' })).toHaveCount(0)
  })
})

test('a tab that a link has opened begins with a way home', async ({ page, context }) => {
  await page.goto('/en/creation')
  const opened = context.waitForEvent('page')
  await page.evaluate(() => void window.open('/en/creation/tools'))
  const own = await opened
  await own.getByRole('button', { name: 'Home' }).click()
  await expect(own).toHaveURL('/en/creation')
})

test('a tap on where one is adds no step', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/creation')
  for (const [name, address] of [
    ['Works Wall', /works-wall\?.*sort=/],
    ['Profile', /personal\?tab=works/],
  ] as const) {
    await tab(page, name).click()
    await expect(page).toHaveURL(address)
    const steps = await page.evaluate(() => history.length)
    await tab(page, name).click()
    await page.waitForTimeout(300)
    expect(await page.evaluate(() => history.length)).toBe(steps)
  }
})

test('a double tap on "back" over a clip of the works wall ends on the wall', async ({ page }) => {
  await page.goto('/en/works-wall')
  await page.getByRole('article').first().getByRole('button').first().click()
  const back = page.getByRole('dialog').getByRole('button', { name: 'back' })
  await expect(back).toBeVisible()
  const { x, y, width, height } = (await back.boundingBox())!
  await page.mouse.click(x + width / 2, y + height / 2, { clickCount: 2, delay: 20 })
  await expect(back).toBeHidden()
  await page.waitForTimeout(300)
  await expect(page).toHaveURL(/works-wall/)
})

test('a double tap on what opens a dialog leaves it open', async ({ page }) => {
  await page.goto('/en/creation')
  const support = page.getByRole('button', { name: 'Contact official support' })
  const dialog = page.getByRole('dialog', { name: 'Contact us' })
  // Once its code is there, the dialog is quicker than the second tap.
  await support.click()
  await expect(dialog).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(dialog).toBeHidden()
  const { x, y, width, height } = (await support.boundingBox())!
  await page.mouse.click(x + width / 2, y + height / 2, { clickCount: 2, delay: 50 })
  await page.waitForTimeout(300)
  await expect(dialog).toBeVisible()
})

test('a step back ends deep in the community, whatever way led out of it; a link begins anew', async ({
  page,
}) => {
  await page.goto('/en/community?tab=dynamic')
  const cards = page.getByRole('article')
  await expect(cards.first()).toBeVisible()
  await cards.last().scrollIntoViewIfNeeded()
  const scroller = page.locator('main .overflow-y-auto').filter({ has: cards.first() }).first()
  const top = () => scroller.evaluate((element) => element.scrollTop)
  await expect.poll(top).toBeGreaterThan(300)
  const left = await top()
  await tab(page, 'Works Wall').click()
  await expect(page).toHaveURL(/works-wall\?/)
  await page.goBack()
  await expect.poll(top).toBe(left)

  await tab(page, 'Works Wall').click()
  await expect(page).toHaveURL(/works-wall\?/)
  await tab(page, 'Explore').click()
  await expect(cards.first()).toBeVisible()
  expect(await top()).toBe(0)
})
