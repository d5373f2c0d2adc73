/*
 * Checks where the header leads and what it counts, for guests and for people signed in. Figures
 * that depend on the backend's data are not written into the tests: openAndRead takes them from
 * the answer the page itself receives while it opens, and the test compares them with what is
 * shown. The test of the bell also calls the backend directly, as the reader and as a friend, so
 * that the count has to change without a reload.
 */
import type { Page } from '@playwright/test'
import { callerOf } from '../backend/testClient'
import { expect, test } from './test'

const desktop = { width: 1280, height: 800 }

/** What the backend says to a call that the page makes while it opens. */
async function openAndRead<T>(page: Page, address: string, call: RegExp): Promise<T> {
  // The wait has to begin before the page is opened. Begun after goto, it could miss an answer
  // that came during loading and would then run into its timeout.
  const [answer] = await Promise.all([page.waitForResponse(call), page.goto(address)])
  return ((await answer.json()) as { data: T }).data
}

test('who opens a screen directly is led home, and back after every step from there', async ({
  page,
}) => {
  // Nothing of the app lies behind this first page, so the header offers home. The search is then
  // opened from /jp/creation, and the header offers a step back instead.
  await page.goto('/jp/personal/settings/privacy')
  await page.getByRole('button', { name: 'ホーム' }).click()
  await expect(page).toHaveURL('/jp/creation')
  await page.getByRole('button', { name: '検索' }).click()
  await expect(page).toHaveURL('/jp/community/search')
  await page.getByRole('button', { name: '戻る' }).click()
  await expect(page).toHaveURL('/jp/creation')
})

test('a wide screen has the search box in its header', async ({ page }) => {
  await page.setViewportSize(desktop)
  await page.goto('/en/works-wall')
  const search = page.getByRole('textbox', { name: 'Search posts, videos, images' })
  await search.fill('cats & dogs')
  await search.press('Enter')
  // The ampersand must be encoded: left bare, it would end the value of q after "cats ".
  await expect(page).toHaveURL('/en/community/search?q=cats%20%26%20dogs')
})

test('the header shows the coins and leads to more', async ({ page, signIn }) => {
  await signIn()
  const coins = await openAndRead<{ availableBalance: string }>(
    page,
    '/en/creation',
    /\/credits\/balance$/,
  )
  // The balance comes as a string and is shown with separators, so "1234" is looked for as 1,234.
  const shown = Number(coins.availableBalance).toLocaleString('en')
  await page.getByRole('group', { name: `Top-up · ${shown}` }).click()
  await expect(page).toHaveURL('/en/recharge')
})

test('the bell counts what is unread until the person signs out', async ({
  page,
  signIn,
  backend,
}) => {
  await page.setViewportSize(desktop)
  await signIn()
  const { unreadCount } = await openAndRead<{ unreadCount: number }>(
    page,
    '/en/works-wall',
    /\/notifications\/unread-count$/,
  )
  // With nothing unread, the sum below could be right even if the bell left notifications out.
  expect(unreadCount).toBeGreaterThan(0)
  const call = callerOf(backend, (await backend.signIn()).accessToken)
  const groups: { unreadCount: number }[] = (await call('GET', '/chat-groups')).data
  // The sum starts at the notifications and adds each group: 3 notifications and groups with 2 and
  // 5 unread messages make 10.
  const unread = groups.reduce((sum, group) => sum + group.unreadCount, unreadCount)
  const bell = page.getByRole('button', { name: 'Notifications' })
  await expect(bell).toHaveText(String(unread))

  const friend = callerOf(backend, (await backend.signIn('amara.draws')).accessToken)
  const say = (content: string) =>
    friend('POST', '/chat-groups/502/messages', { type: 'text', content })
  await say('Are you there?')
  await expect(bell).toHaveText(String(unread + 1))
  backend.cutLines()
  // Sent straight after the cut, without waiting for the page to recover. The count must still go
  // up by one, with no reload.
  await say('Hello?')
  await expect(bell).toHaveText(String(unread + 2))

  await page.getByRole('button', { name: 'Profile', exact: true }).click()
  await page.getByRole('menuitem', { name: 'Logout' }).click()
  await expect(page.getByText('Logged out successfully')).toBeVisible()
  await expect(page).toHaveURL('/en/creation')
  await expect(page.getByRole('button', { name: 'Register' })).toBeVisible()
  // Checked once Register is there, so the header is already the one for guests.
  await expect(bell).toHaveCount(0)
})

test('the official group is one press away from the header', async ({ page, signIn }) => {
  await page.setViewportSize(desktop)
  await signIn()
  await page.goto('/en/creation')
  await page.getByRole('button', { name: 'Join official group' }).click()
  await page.getByRole('dialog', { name: 'Contact us' }).getByText('Join now').click()
  await expect(page).toHaveURL('/en/notifications?center=groups&groupId=501')
  // The dialog has to close along with the change of address, or it would stand over the group it
  // led to.
  await expect(page.getByRole('dialog')).toHaveCount(0)
})
