/*
 * Runs the web client inside a fake phone shell and checks how it answers the shell's back button,
 * its bottom bar and its update offer. openInShell plants the shell before the page's own scripts
 * run and waits until the client has called it. From then on the tests read the calls that the
 * shell recorded, or send it a back-button event, and judge by the address and by what is visible.
 * The record lives on the window, so a full load starts a new one. One test opens the client
 * without the shell, to see that a plain browser is spared its code.
 */
import type { Page } from '@playwright/test'
import { fakeShell } from '../src/test/fakeShell'
import { expect, test } from './test'

/**
 * The tests count on both values: the height of 24 comes back as "--bottom-height: 24px" and as
 * the 24 taken from 844, and build 1 lies below the version code 2 that the update test offers.
 */
const answers = {
  'App.getInfo': { build: '1' },
  'BottomHeightPlugin.getCurrentBottomHeight': { height: 24 },
}

// Playwright asks the route that was added last first, so a test can lay its own answer over this
// one.
test.beforeEach(({ page }) =>
  page.route('**/api/apk/update', (route) =>
    route.fulfill({ json: { success: true, data: { hasUpdate: false } } }),
  ),
)

/** Opens the client as the phone shell does. */
async function openInShell(page: Page, path: string, platform: 'android' | 'ios' = 'android') {
  // This has to come before goto, as init scripts run ahead of the page's own. They run again on a
  // reload, so the shell is there after one too.
  await page.addInitScript(fakeShell, { platform, answers })
  await page.goto(path)
  // The end of goto says nothing about whether the client has turned to the shell yet, and an
  // event sent while nobody listens would be lost.
  await expect.poll(() => callsOf(page)).toContain('StatusBar.setStyle')
}

const callsOf = (page: Page) => page.evaluate(() => window.fakeShell!.calls.map(([name]) => name))
/**
 * The event says canGoBack: false in each test, also where a menu is open or a page lies before,
 * so a true flag cannot be what the client goes by there.
 */
const pressBack = (page: Page) =>
  page.evaluate(() => window.fakeShell!.emit('App.backButton', { canGoBack: false }))

test('Android’s back button leads home and then out of the app', async ({ page }) => {
  await openInShell(page, '/en/works-wall')
  await expect
    .poll(() => page.evaluate(() => document.documentElement.style.cssText))
    .toContain('--bottom-height: 24px')
  await pressBack(page)
  await expect(page).toHaveURL(/\/en\/creation$/)
  await expect(page.getByRole('heading', { name: 'Creation Studio' })).toBeVisible()
  // On the home page it takes two presses: the first brings the hint, the second asks the shell to
  // exit. The fake shell just records that, so the page is still there to be read.
  await pressBack(page)
  await pressBack(page)
  await expect(page.getByText('再次返回退出应用')).toBeVisible()
  expect(await callsOf(page)).toContain('App.exitApp')
})

test('Android’s back button leaves the app where nothing lies before the page', async ({
  page,
}) => {
  await openInShell(page, '/en/creation/tools')
  // One that lies after it is no way back.
  await page.evaluate(() => history.pushState(null, '', '?later'))
  // After this the history holds an entry ahead of the page. Its length alone would suggest a way
  // back, though back leads nowhere within the app.
  await page.evaluate(() => history.back())
  await expect(page).toHaveURL(/\/tools$/)
  await pressBack(page)
  await expect(page.getByText('再次返回退出应用')).toBeVisible()
  await pressBack(page)
  await expect.poll(() => callsOf(page)).toContain('App.exitApp')
})

for (const [what, path, role, lowest] of [
  ['the sign-in page', 'auth/login', 'link', 'User Privacy Policy'],
  ['the sign-in dialog', 'creation?inviteCode=FRIEND01', 'link', 'Privacy Policy'],
  ['a sheet', 'creation/tools/ai-tool?id=1900000000000000002', 'button', 'Please select an asset'],
] as const) {
  test(`${what} ends above the bar that Android lays over the app`, async ({ page, signIn }) => {
    await signIn()
    await openInShell(page, `/en/${path}`)
    if (what === 'a sheet') await page.getByRole('button', { name: /upload/i }).click()
    const end = async () => {
      const { y, height } = (await page.getByRole(role, { name: lowest }).boundingBox())!
      return y + height
    }
    // The bottom edge of the lowest control is its y plus its height. With a bar of 24 on a height
    // of 844 the limit is 820: a button at 780 that is 40 high just fits.
    await expect.poll(end).toBeLessThanOrEqual(844 - 24)
  })
}

test('a newer app is offered once a day', async ({ page }) => {
  const update = {
    hasUpdate: true,
    updateUrl: 'https://app.example/latest',
    forceUpdate: false,
    latestVersionCode: 2,
    latestVersion: '1.1.0',
    content: '更快的视频播放\n全新的作品墙',
  }
  await page.route('**/api/apk/update', (route) =>
    route.fulfill({ json: { success: true, data: update } }),
  )
  await openInShell(page, '/en/creation')
  const prompt = page.getByRole('dialog', { name: '发现新版本' })
  await expect(prompt).toContainText('最新版本 v1.1.0')
  await prompt.getByRole('button', { name: '稍后再说' }).click()
  await expect(prompt).toBeHidden()
  // The wait starts before the reload so that a quick answer is not missed. Without it the prompt
  // would be hidden merely because the answer is still on its way; the answer itself still reports
  // an update.
  const asked = page.waitForResponse('**/api/apk/update')
  await page.reload()
  await asked
  await expect(prompt).toBeHidden()
})

test('a browser loads nothing of the shell', async ({ page }) => {
  const loaded: string[] = []
  page.on('request', (request) => loaded.push(request.url()))
  await page.goto('/en/creation')
  await page.waitForLoadState('networkidle')
  expect(loaded.filter((url) => /capacitor|NativeShell|discovery|AppUpdate/i.test(url))).toEqual([])
  expect(await page.evaluate(() => 'Capacitor' in window)).toBe(false)
})

test('the back button closes what lies over a page and leaves the page', async ({
  page,
  signIn,
}) => {
  await signIn()
  await openInShell(page, '/en/creation/tasks?tab=records')
  const job = page.getByRole('article').first()
  await job.getByRole('button', { name: 'more' }).click()
  await pressBack(page)
  await expect(page.getByRole('menu')).toBeHidden()

  await job.getByRole('button', { name: 'more' }).click()
  await page.getByRole('menuitem', { name: 'Delete' }).click()
  const question = page.getByRole('dialog')
  await expect(question).toBeVisible()
  await pressBack(page)
  await expect(question).toBeHidden()

  await job.getByRole('button', { name: 'View' }).click()
  await expect(page.getByRole('dialog', { name: 'preview media' })).toBeVisible()
  await pressBack(page)
  await expect(page.getByRole('dialog')).toBeHidden()
  await expect(page).toHaveURL(/creation\/tasks/)
})

test('pictures of the community open over the feed, which is there again afterwards', async ({
  page,
  signIn,
}) => {
  await signIn()
  await openInShell(page, '/en/community')
  await page.getByRole('button', { name: 'Most Liked' }).click()
  const post = page.getByRole('article').filter({ hasText: 'Green hour' })
  await post.getByRole('button', { name: /^Comments/ }).click()
  const picture = page.getByRole('dialog', { name: 'Image', exact: true })
  await expect(picture.getByRole('textbox')).toBeFocused()
  await expect(page).toHaveURL('/en/community')
  // The unfinished comment is a mark: it is there after the visit to the profile only if the
  // dialog came back with its state.
  await picture.getByRole('textbox').fill('Half a com')

  await picture.getByRole('button', { name: 'zanele' }).first().click()
  await expect(page).toHaveURL(/\/personal\/user/)
  await expect(picture).toBeHidden()
  await page.goBack()
  await expect(picture.getByRole('heading', { name: '71 comments' })).toBeAttached()
  await expect(picture.getByRole('textbox')).toHaveValue('Half a com')
  await pressBack(page)
  await expect(picture).toBeHidden()
  await expect(post).toBeInViewport()
  await expect(page).toHaveURL('/en/community')

  // A clip goes on with others, and has a screen of its own for that.
  await page.getByRole('button', { name: 'Video', exact: true }).first().click()
  await expect(page).toHaveURL(/media-viewer\?source=discovery-most-liked/)
})
