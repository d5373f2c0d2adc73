/*
 * Checks the usage reports that the browser sends, and that the site does without them when it has
 * to. The first tests act as a visitor, wait for reports to reach the backend, and compare their
 * names, pages and order, or the campaign that a sign-up carries. The last two take scripts and
 * storage away or leave reports unanswered, and expect pages and lists to work all the same.
 */
import type { Page } from '@playwright/test'
import type { Report } from '../backend/reports'
import { expect, test } from './test'

/** The app's share loads late anyway; here it comes after the script that takes its reports. */
const trackFromTheStart = (page: Page) =>
  page.route('**/assets/late-*.js', async (route) => {
    // If the script never arrived, the app's share would not load either, so this helper does not
    // suit a test that blocks scripts.
    await page.waitForFunction(() => 'WebSDK' in window)
    await route.continue()
  })

/** "pageClick en_community_search, from en_community_discover" */
function inShort({ name, payload }: Report) {
  // The first key that is set wins, so a report with both a page and a keyword is told by its
  // page.
  const about = payload.page_key ?? payload.navigation_key ?? payload.keyword
  const referrer = payload.referrer_page_key
  return `${name} ${String(about)}` + (referrer ? `, from ${String(referrer)}` : '')
}

test('a day on the site is reported step by step', async ({ page, backend, signIn }) => {
  await signIn()
  await trackFromTheStart(page)
  const tabs = page.getByRole('navigation', { name: 'Bottom navigation' })
  // Each step waits for its page view, because reports arrive in their own time and the list below
  // depends on their order.
  const pagesSeen = (count: number) =>
    expect.poll(() => backend.reported('appPageView').length).toBe(count)

  await page.goto('/en/creation')
  await pagesSeen(1)
  await tabs.getByRole('link', { name: 'Explore' }).click()
  await pagesSeen(2)
  await page.getByRole('button', { name: 'Search' }).click()
  await pagesSeen(3)
  await page.getByRole('textbox').fill('night')
  await page.keyboard.press('Enter')
  await expect.poll(() => backend.reported('keywordSearch').length).toBe(1)
  await page.getByRole('tab', { name: 'Image' }).click()
  await page
    .getByRole('article')
    .nth(1)
    .click({ position: { x: 60, y: 60 } })
  await pagesSeen(4)

  const events = backend.reported().filter(({ name }) => name !== 'visit')
  // Compared as a whole, so one report too many fails as surely as one missing. After the search,
  // the two page clicks in a row come from the Image tab and the article.
  expect(events.map(inShort)).toEqual([
    'appPageView en_creation',
    'pageClick en_creation',
    'navigation community',
    'appPageView en_community_discover, from en_creation',
    'pageClick en_community_discover, from en_creation',
    'appPageView en_community_search, from en_community_discover',
    // Enter presses the form's button.
    'pageClick en_community_search, from en_community_discover',
    'keywordSearch night',
    'pageClick en_community_search, from en_community_discover',
    'pageClick en_community_search, from en_community_discover',
    'keywordClick night',
    'appPageView en_media_viewer, from en_community_search',
  ])
  expect(new Set(events.map(({ uid }) => uid))).toEqual(new Set(['1001']))

  // A clip, and a way out of the site while the last click is still on its way.
  await page.goto('/en/short-video')
  const clipEvents = () => backend.reported('videoEvent').map(({ payload }) => payload)
  await expect
    .poll(() => clipEvents().map((event) => event.video_behavior_key))
    .toEqual(expect.arrayContaining(['video_view', 'video_play']))
  // The report of this click must survive the page being left for the icon straight afterwards.
  await tabs.getByRole('link', { name: 'Create' }).click()
  await page.goto('/favicon.svg')
  await expect
    .poll(() => backend.reported('pageClick').at(-1)?.payload.page_key)
    .toBe('en_short_video')
})

test('a sign-up carries the campaign and the invitation that the visitor came with', async ({
  page,
  backend,
}) => {
  await page.goto('/en/community?utm_source=poster&utm_campaign=spring&inviteCode=FRIEND7')
  // Remembered once the report of the visit is answered.
  const remembered = () => page.evaluate(() => localStorage.getItem('mivoai_utm_attribution'))
  await expect.poll(remembered).toContain('poster')
  expect(backend.reported('visit')).toHaveLength(1)
  // Days later, by an address that says nothing, with a statistics service that hangs.
  backend.delay('POST /apk/attribution', 60_000)
  await page.goto('/en/auth/register')
  await page.getByLabel('Username', { exact: true }).fill('river_otter')
  await page.getByLabel('Set password', { exact: true }).fill('secret123')
  await page.getByRole('button', { name: 'Sign up', exact: true }).click()
  // Had the sign-up waited for that service, its request would be held up for 60 seconds.
  await expect
    .poll(() => backend.received('POST /auth/register')[0]?.body)
    .toMatchObject({
      inviteCode: 'FRIEND7',
      utm_source: 'poster',
      utm_campaign: 'spring',
    })
})

test.describe('with everything against it', () => {
  test.use({ expectedErrors: [/ERR_BLOCKED/] })

  test('the site works: scripts blocked, storage refused', async ({ page, backend }) => {
    // Of what lies under /scripts/, only names that begin with 'critical' get through; everything
    // under /stats/ is stopped.
    await page.route(/\/scripts\/(?!critical)|\/stats\//, (route) => route.abort())
    await page.addInitScript(() => {
      for (const name of ['localStorage', 'sessionStorage']) {
        // The getter itself throws, so even touching window.localStorage raises an error, not just
        // writing to it.
        Object.defineProperty(window, name, {
          get() {
            throw new DOMException('Access is denied', 'SecurityError')
          },
        })
      }
    })
    await page.goto('/en/creation?utm_source=elsewhere')
    // Shown anew to whom nothing can be remembered of.
    await page.getByRole('button', { name: '关闭弹窗' }).click()
    const tabs = page.getByRole('navigation', { name: 'Bottom navigation' })
    await tabs.getByRole('link', { name: 'Explore' }).click()
    await expect(page.getByRole('article').first()).toBeVisible()
    expect(backend.reported()).toEqual([])
  })

  test('the site works: a statistics service that never answers', async ({ page, backend }) => {
    backend.delay('POST /stats/events', 600_000)
    backend.delay('POST /stats/click/report', 600_000)
    backend.delay('POST /apk/attribution', 600_000)
    await page.goto('/en/creation')
    await expect.poll(() => backend.received('POST /stats/events').length).toBe(1)
    const tabs = page.getByRole('navigation', { name: 'Bottom navigation' })
    // Seven clicks: over HTTP/1.1 browsers open about six connections to a host, so a hanging
    // request for each click would leave none for the posts.
    for (const tab of ['Explore', 'Create', 'Explore', 'Create', 'Explore', 'Create', 'Explore']) {
      await tabs.getByRole('link', { name: tab }).click()
      await page.waitForTimeout(100)
    }
    await page.getByRole('button', { name: 'Latest' }).click()
    await expect.poll(() => backend.received('GET /posts').length).toBeGreaterThan(0)
    // Still one: further events are not sent while the first request has no answer.
    expect(backend.received('POST /stats/events')).toHaveLength(1)
  })
})
