/*
 * Checks what survives when one person's session ends and another's begins in the same browser.
 * Calling backend.reset() ends the sessions, the page then offers to log in again, and the helpers
 * fill in the dialog. Drafts must return to their owner and stay hidden from the next account, a
 * step back must not show an account that has logged out, and lists first loaded as a guest must
 * show the likes of whoever signs in.
 */
import type { Page } from '@playwright/test'
import { browserOptions } from '../scripts/findBrowser'
import { expect, test } from './test'

test.use({
  // Whoever's token is refused loses the chat line as well.
  expectedErrors: [/WebSocket connection/],
  // As everybody's browser does, these keep the page that is left for the way back.
  launchOptions: { ...browserOptions(), ignoreDefaultArgs: ['--disable-back-forward-cache'] },
})

async function signInAgain(page: Page, username: string) {
  await page.getByRole('button', { name: 'Log in again' }).click()
  await fillIn(page, username)
}

/**
 * The password is fixed, so this serves only accounts that have demo1234. It returns once the
 * dialog is gone, so callers can go straight on with the page.
 */
async function fillIn(page: Page, username: string) {
  const dialog = page.getByRole('dialog', { name: 'Welcome back' })
  await dialog.getByLabel('Account', { exact: true }).fill(username)
  await dialog.getByLabel('Password', { exact: true }).fill('demo1234')
  await dialog.getByRole('button', { name: 'Sign in', exact: true }).click()
  await expect(dialog).toBeHidden()
}

for (const width of [390, 1280]) {
  test(`the next person finds nothing of the last, who finds all again, ${width} px wide`, async ({
    page,
    backend,
    signIn,
  }) => {
    await page.setViewportSize({ width, height: 844 })
    await signIn('demo')
    await page.goto('/en/community/search?q=lighthouse')
    await page.goto('/en/notifications?center=groups&groupId=504')
    // A locator is looked up anew at each use, so this one still works after the later visit to
    // the same address.
    const message = page.locator('textarea').last()
    await message.fill('Half a message')

    // Every session ends, as after a repair of the backend.
    backend.reset()
    await signInAgain(page, 'demo')
    await expect(message).toHaveValue('Half a message')

    await page.goto('/en/creation/tools/ai-tool?id=1900000000000000001')
    const prompt = page.getByLabel('Prompt')
    await prompt.fill('A surprise for Yuki')
    backend.reset()
    await signInAgain(page, 'demo')
    await expect(prompt).toHaveValue('A surprise for Yuki')
    backend.reset()
    await signInAgain(page, 'yuki_t')
    await expect(prompt).toHaveValue('')

    // By now yuki_t is signed in. Waiting for an article first keeps the zero count from passing
    // on a page that has not loaded.
    await page.goto('/en/community/search')
    await expect(page.getByRole('article').first()).toBeVisible()
    await expect(page.getByText('lighthouse')).toHaveCount(0)
    await page.goto('/en/notifications?center=groups&groupId=504')
    await expect(message).toHaveValue('')
  })
}

test('the way back does not lead into an account that has been logged out of', async ({
  page,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/personal')
  await expect(page.getByText('Aaliyah Brooks').first()).toBeVisible()
  await page.goto('/en/personal/settings')
  await page.getByRole('button', { name: 'Log out' }).click()
  await expect(page.getByText('Logged out successfully')).toBeVisible()
  // Not `goBack`, which waits for a page that loads.
  await page.evaluate(() => window.history.back())
  await expect(page).toHaveURL(/tab=works/)
  // This wait comes before the check for the name, whose absence alone would also hold on a page
  // that is still empty.
  await expect(page.getByText('Not signed in')).toBeVisible()
  await expect(page.getByText('Aaliyah Brooks')).toHaveCount(0)
})

for (const address of ['/community', '/community/topic?topicId=', '/short-video', '/works-wall']) {
  test(`who signs in sees what they like at ${address}`, async ({ page, backend, request }) => {
    const { accessToken } = await backend.signIn('demo')
    const headers = { authorization: `Bearer ${accessToken}` }
    const rowsOf = async (path: string) => {
      const answer = await request.get(`/api${path}`, { headers })
      return ((await answer.json()) as { data: { id: string }[] }).data
    }
    // Up to 100 rows of each list are liked, so whichever post the page shows first should be
    // pressed once demo has signed in.
    for (const list of ['posts', 'gallery']) {
      const like = ({ id }: { id: string }) => request.post(`/api/${list}/${id}/like`, { headers })
      await Promise.all((await rowsOf(`/${list}?size=100`)).map(like))
    }
    // An address that ends in '=' still needs an id: '/community/topic?topicId=' gets that of the
    // first hot tag.
    const isTopic = address.endsWith('=')
    const [topic] = await rowsOf('/tags/hot')
    await page.goto(`/en${address}${isTopic ? topic!.id : ''}`)
    const like = page
      .getByRole('main')
      .getByRole('button', { name: /^likes?/i })
      .first()
    await expect(like).toHaveAttribute('aria-pressed', 'false')

    // On a topic the guest's own click on the like opens the dialog, so the list has to catch up
    // without being left.
    if (isTopic) {
      await like.click()
      await fillIn(page, 'demo')
    } else {
      // Elsewhere: the list was left as a guest.
      await page.getByRole('link', { name: 'Profile' }).click()
      await page.keyboard.press('Escape')
      await page.getByRole('button', { name: 'Not signed in' }).click()
      await fillIn(page, 'demo')
      await page.evaluate(() => window.history.back())
    }
    await expect(like).toHaveAttribute('aria-pressed', 'true')
  })
}
