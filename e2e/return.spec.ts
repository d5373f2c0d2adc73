import type { Page } from '@playwright/test'
import { expect, test } from './test'

test.use({ viewport: { width: 390, height: 700 } })

/** The first item that begins in view, and where it stands. */
const firstInView = (page: Page) =>
  page.getByRole('main').evaluate((main) => {
    const items = [...main.querySelectorAll('article, li')]
    const scroller = items[0]?.closest('.overflow-y-auto')
    const from = scroller?.getBoundingClientRect().top ?? 0
    const item = items.find((one) => one.getBoundingClientRect().top >= from)
    return {
      text: item?.textContent ?? '',
      top: Math.round(item?.getBoundingClientRect().top ?? 0),
      isScrolled: (scroller?.scrollTop ?? 0) > 100,
    }
  })

const explore = (page: Page) =>
  page.getByRole('navigation').getByRole('link', { name: 'Explore' }).click()
const topUp = (page: Page) => page.getByRole('button', { name: /^Top up/ }).click()
const itemInView = async (page: Page) => {
  const { text } = await firstInView(page)
  const item = page.getByRole('main').getByRole('listitem').filter({ hasText: text })
  await item.getByRole('button').first().click()
}
/** A click by script does not scroll up to the button. */
const following = (page: Page) =>
  page.getByRole('button', { name: /Following$/ }).dispatchEvent('click')

const lists: [string, string, (page: Page) => Promise<void>][] = [
  ['/personal?tab=works', '/users/me/posts', explore],
  ['/personal?tab=favorites', '/users/me/favorites/all', explore],
  ['/personal?tab=history', '/ai-generations/history', explore],
  ['/personal/user?uid=1010', '/posts', following],
  ['/personal/user/following?uid=1001', '/users/1001/following', itemInView],
  ['/notifications?tab=follow', '/notifications', itemInView],
  ['/credits/history', '/user-points/transactions', topUp],
  ['/works-wall?type=image&sort=hot', '/gallery', explore],
]

for (const [address, route, leave] of lists) {
  test(`a step back to ${address} finds the list and the place, but nobody else's`, async ({
    page,
    backend,
    signIn,
  }) => {
    const asked = () => backend.received(`GET ${route}`).length
    const settled = async () => {
      let calls = -1
      while (calls !== (calls = backend.received().length)) await page.waitForTimeout(300)
    }
    // The coin shop has an offer for those who leave it.
    backend.fail('GET /payments/retention/eligibility', 500)
    await signIn()
    await page.goto('/en/creation')
    // As a link of the page leads there.
    await page.evaluate((to) => history.pushState({ idx: 1, key: 'list' }, '', to), `/en${address}`)
    await page.reload()
    const items = page.getByRole('main').locator('article, li')
    await expect(items.first()).toBeVisible()
    await settled()
    await items.last().scrollIntoViewIfNeeded()
    await settled()
    const place = await firstInView(page)
    expect(place.isScrolled).toBe(true)
    const before = asked()

    await leave(page)
    await settled()
    await page.goBack()
    await expect.poll(() => firstInView(page)).toEqual(place)
    await settled()
    expect(await firstInView(page)).toEqual(place)
    // No more than its first page, for what is new.
    expect(asked()).toBeLessThanOrEqual(before + 1)

    await leave(page)
    await settled()
    const { user, accessToken } = await backend.signIn('amara.draws')
    await page.evaluate(
      (state) => localStorage.setItem('user-storage', JSON.stringify({ state, version: 0 })),
      { user, accessToken, isAuthenticated: true },
    )
    await page.reload()
    await settled()
    const earlier = asked()
    await page.goBack()
    await expect.poll(asked).toBeGreaterThan(earlier)
    await settled()
    expect((await firstInView(page)).isScrolled).toBe(false)
  })
}
