/*
 * Follows the download page from the QR code on a desktop to the phone that scans it, then checks
 * window sizes, a failing package request, the links and the install guide. Phones are browser
 * contexts of their own, told apart by user agent. The outcome is read from the address, from the
 * browser's downloads and from the reports that reached the backend. Reports may come late and are
 * polled for, while the absence of a second download is checked after a short wait.
 */
import type { Browser, Page } from '@playwright/test'
import decodeQr from 'qr/decode.js'
import sharp from 'sharp'
import { expect, test } from './test'

const ANDROID =
  'Mozilla/5.0 (Linux; Android 14; Pixel 8) AppleWebKit/537.36 (KHTML, like Gecko) Chrome/130.0.0.0 Mobile Safari/537.36'
const IPHONE =
  'Mozilla/5.0 (iPhone; CPU iPhone OS 17_5 like Mac OS X) AppleWebKit/605.1.15 (KHTML, like Gecko) Version/17.5 Mobile/15E148 Safari/604.1'

/**
 * The new context shares no cookies or storage with the desktop page. It is not closed by itself
 * when a test is through with it, so the callers do that at their end.
 */
const openPhone = async (browser: Browser, userAgent: string, baseURL: string) =>
  (
    await browser.newContext({ userAgent, baseURL, viewport: { width: 390, height: 844 } })
  ).newPage()

/** Reads the code off the screen, as a camera would. */
async function scan(page: Page): Promise<string> {
  const code = page.getByAltText('Download QR code')
  await expect(code).toBeVisible()
  // With the panel around it, which it has to stand out from.
  const picture = await code.locator('..').screenshot()
  // The decoder gets bare pixels. With the alpha channel ensured there are four bytes to a pixel,
  // so a picture of 10 by 10 gives 400 bytes.
  const { data, info } = await sharp(picture)
    .ensureAlpha()
    .raw()
    .toBuffer({ resolveWithObject: true })
  return decodeQr({ width: info.width, height: info.height, data })
}

test('the code on a desktop starts the download on a phone, once, for its campaign', async ({
  page,
  browser,
  backend,
}) => {
  await page.setViewportSize({ width: 1280, height: 720 })
  await page.goto('/en/download?utm_source=poster&utm_campaign=spring')
  const address = await scan(page)

  const phone = await openPhone(browser, ANDROID, backend.url)
  // Needed for reading the clipboard back further down.
  await phone.context().grantPermissions(['clipboard-read', 'clipboard-write'])
  // Listens before the page is opened, because the download starts by itself and could otherwise
  // be missed.
  const downloading = phone.waitForEvent('download')
  await phone.goto(address)
  const file = new URL((await downloading).url())
  expect(file.pathname).toBe('/api/apk/mivo.apk')
  // An exact comparison: the campaign goes along with the file, and no other parameter does.
  expect(Object.fromEntries(file.searchParams)).toEqual({
    utm_source: 'poster',
    utm_campaign: 'spring',
  })

  await expect.poll(() => backend.reported('landingPageClick')).toHaveLength(1)
  const { trace_id, tab_key } = backend.reported('landingPageClick')[0]!.payload
  expect(tab_key).toBe('download')
  // The clipboard has to hold the same trace id as the report, or the two could not be matched
  // later.
  expect(await phone.evaluate(() => navigator.clipboard.readText())).toBe(
    `mivoai-trace:${String(trace_id)}`,
  )
  await expect.poll(() => backend.reported('download')).toHaveLength(1)
  expect(backend.reported('download')[0]!.payload).toMatchObject({
    utm_source: 'poster',
    utm_campaign: 'spring',
  })

  // The pattern ends right after the campaign, so nothing may be left in the address that would
  // start the download again on a reload.
  await expect(phone).toHaveURL(/\/en\/download\?utm_source=poster&utm_campaign=spring$/)
  await phone.reload()
  await expect(phone.getByRole('button', { name: 'Download App' })).toBeEnabled()
  // The count is already 1, so a check without a pause would pass before a second download had its
  // chance.
  await phone.waitForTimeout(300)
  expect(backend.reported('download')).toHaveLength(1)
  await phone.context().close()
})

test('an iPhone is told what comes, and finds the page at rest on the way back', async ({
  browser,
  backend,
}) => {
  const phone = await openPhone(browser, IPHONE, backend.url)
  await phone.goto('/en/download')
  await phone.getByRole('button', { name: 'Download App' }).click()
  await phone.waitForURL('**/api/apk/ios')
  // This time the address starts the download, without a tap on the button.
  await phone.goto('/en/download?auto_download=1')
  await phone.waitForURL('**/api/apk/ios')
  await phone.goBack()
  await expect(phone).toHaveURL(/\/en\/download$/)
  // The address is right already; half a second later it must still be, or the page has started
  // the download anew on the way back.
  await phone.waitForTimeout(500)
  await expect(phone).toHaveURL(/\/en\/download$/)
  // Both times the page was gone before anybody took its reports.
  const clicks = () => backend.reported('landingPageClick').map(({ payload }) => payload.tab_key)
  // One report for the tap on the button and one for the address that started by itself. The way
  // back adds none.
  await expect.poll(clicks).toEqual(['download', 'download'])
  await phone.context().close()
})

test('each window has one of the two designs, whole and without scrolling', async ({ page }) => {
  const button = page.getByRole('button', { name: 'Download App' })
  const code = page.getByAltText('Download QR code')
  await page.goto('/en/download')
  // The widths 1023 and 1024 stand on either side of the change from the button to the code. The
  // low windows check that either design still fits when there is little height.
  for (const [width, height, inView, other] of [
    [390, 844, button, code],
    [1023, 500, button, code],
    [1024, 768, code, button],
    [1920, 540, code, button],
    [320, 480, button, code],
  ] as const) {
    await page.setViewportSize({ width, height })
    await expect(inView).toBeInViewport({ ratio: 1 })
    await expect(other).toBeHidden()
    const [scrollWidth, scrollHeight] = await page.evaluate(() => {
      const { documentElement: root } = document
      return [root.scrollWidth, root.scrollHeight]
    })
    // The root's scroll size is not smaller than the window, so equal numbers mean that nothing
    // sticks out in either direction.
    expect([scrollWidth, scrollHeight]).toEqual([width, height])
  }
})

test('without a package the button says so and asks again', async ({ page, backend }) => {
  // Fails a single time, so that the request made by the click on the greyed button can succeed.
  backend.fail('GET /apk/package', 503, 'Down', { times: 1 })
  await page.goto('/en/download')
  const button = page.getByRole('button', { name: 'Download App' })
  // Playwright takes aria-disabled for a disabled button and would wait for it to change, which is
  // why the click below is forced.
  await expect(button).toHaveAttribute('aria-disabled', 'true')
  // Greyed, but it answers.
  await button.click({ force: true })
  await expect(page.getByText('Download link is not available yet')).toBeVisible()
  const downloading = page.waitForEvent('download')
  await expect(button).toHaveAttribute('aria-disabled', 'false')
  await button.click()
  await downloading
})

test('the page leads to the people behind the product and into the web app', async ({ page }) => {
  await page.goto('/en/download')
  await page.getByRole('button', { name: 'Official TG' }).click()
  await page.getByRole('dialog').getByRole('button', { name: 'Official group' }).click()
  // Guests are asked to sign in, here as on every other page.
  const signIn = page.getByRole('dialog', { name: 'Welcome back' })
  await signIn.getByRole('button', { name: 'Close' }).click()
  await expect(signIn).toBeHidden()
  await page.getByRole('link', { name: 'Visit Web' }).click()
  await expect(page).toHaveURL(/\/en\/creation$/)
  await expect(page.getByRole('navigation', { name: 'Bottom navigation' })).toBeVisible()
})

// Makes one test for each system. The optional 3 in the pattern allows for a step number in front
// of the words.
for (const [system, userAgent, tab, step] of [
  ['an iPhone', IPHONE, 'iOS - Safari/Chrome', "Tap the 'Share' button in the browser."],
  ['an Android phone', ANDROID, 'Android - Chrome', /^3?Follow the on-screen prompts/],
] as const) {
  test(`the install guide knows ${system}`, async ({ browser, backend }) => {
    const phone = await openPhone(browser, userAgent, backend.url)
    await phone.goto('/en/pwa-install')
    const known = phone.getByRole('tab', { name: tab })
    await expect(known).toHaveAttribute('aria-selected', 'true')
    await expect(known).toBeInViewport({ ratio: 1 })
    await expect(phone.getByText(step)).toBeVisible()
    await phone.context().close()
  })
}
