/*
 * Checks what lies over a page, such as drawers, dialogs, menus and lists: what closes first,
 * where the focus goes and what the browser's own back and forward steps do to it. Tests that use
 * the history depend on the exact order of their steps, since each one starts from the entry where
 * the last one ended. The final group blocks single script files to see how the page copes when a
 * part it loads on demand does not arrive.
 */
import { expect, test } from './test'

const tool = '/en/creation/tools/ai-tool?id=1900000000000000001'

test('one press of Escape closes one thing, the latest first', async ({ page }) => {
  await page.goto(tool)
  const drawer = page.getByRole('dialog', { name: 'Sign in to explore more' })
  await expect(drawer).toBeVisible()
  // Opened while the drawer is still there, so that two things stand open and the first Escape has
  // to choose between them.
  await page.getByRole('combobox', { name: 'Style' }).click()
  const list = page.getByRole('listbox')
  await expect(list).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(list).toBeHidden()
  await expect(drawer).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(drawer).toBeHidden()
})

test('a menu can be seen whole, wherever its button is', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/personal')
  const button = page.getByRole('article').nth(2).getByRole('button', { name: '更多操作' })
  for (const block of ['start', 'end'] as const) {
    // Puts the button at the upper and then at the lower edge, so the menu has to find room on
    // either side. The value of block is handed over as an argument because the function runs in
    // the page and cannot see the test's variables.
    await button.evaluate((element, block) => element.scrollIntoView({ block }), block)
    await button.click()
    for (const name of ['Edit', 'Delete']) {
      // A ratio of 1 asks for the whole entry; by default, any visible part of it would be enough.
      await expect(page.getByRole('menuitem', { name })).toBeInViewport({ ratio: 1 })
    }
    await page.keyboard.press('Escape')
    await expect(button).toBeFocused()
  }
})

test('the check-in and the sheet over a clip take the keyboard, the sheet gives it back', async ({
  page,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/daily-checkin')
  await expect(page.getByRole('button', { name: 'Got it' })).toBeFocused()
  await page.keyboard.press('Enter')
  const calendar = page.getByRole('dialog', { name: /^Signed in/ })
  await expect(calendar).toBeFocused()
  // On the second visit the calendar comes at once, without the Got it step, and must take the
  // focus by itself.
  await page.goto('/en/daily-checkin')
  await expect(page).toHaveURL(/\/en\/creation/)
  await expect(calendar).toBeFocused()

  await page.goto('/en/short-video')
  const opener = page.getByRole('button', { name: /^Comments/ }).first()
  await opener.focus()
  await page.keyboard.press('Enter')
  await expect(page.getByRole('dialog', { name: /Comments$/ })).toBeFocused()
  await page.keyboard.press('Escape')
  await expect(opener).toBeFocused()
})

test('a step back closes what stands over all pages', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/community')
  // Goes there by a link, so that the community page lies one step behind in the history.
  await page.getByRole('link', { name: 'Create' }).first().click()
  const dialog = page.getByRole('dialog')
  for (const opener of [/^(Join official group|Contact official support)$/, '签到有礼']) {
    await page.getByRole('button', { name: opener }).first().click()
    await expect(dialog.first()).toBeVisible()
    await page.goBack()
    await expect(page).toHaveURL(/\/en\/community/)
    // The step back must take the dialog along with the page. A dialog with a Got it button is
    // left out of the count, as it is not one of those opened here.
    await expect(
      dialog.filter({ hasNot: page.getByRole('button', { name: 'Got it' }) }),
    ).toHaveCount(0)
    // Returns to the page that has the buttons, ready for the next round.
    await page.goForward()
  }
})

test('a guest is asked to sign in on every way to a page that needs it', async ({ page }) => {
  await page.goto('/en/creation')
  await page.getByRole('link', { name: 'Profile' }).click()
  const drawer = page.getByRole('dialog', { name: 'Sign in to explore more' })
  await expect(drawer).toBeVisible()
  await page.getByRole('button', { name: 'Notifications' }).click()
  await expect(page).toHaveURL('/en/notifications')
  await expect(drawer).toBeVisible()
  await page.goBack()
  await drawer.getByRole('button', { name: 'Log in' }).click()
  await expect(page.getByRole('textbox', { name: 'Password' })).toBeVisible()
  await page.goForward()
  await expect(page).toHaveURL('/en/notifications')
  await expect(drawer).toBeVisible()
  // Skips an entry instead of going back one by one; the drawer has to follow the page that is
  // finally reached.
  await page.evaluate(() => history.go(-2))
  await expect(drawer).toBeHidden()
})

test('a guest is asked to sign in for a tool, but not over a post that is recommended there', async ({
  page,
}) => {
  await page.goto('/en/creation/tools/ai-tool?id=1900000000000000001')
  const drawer = page.getByRole('dialog', { name: 'Sign in to explore more' })
  await expect(drawer).toBeVisible()
  await page.getByRole('article').first().click()
  await expect(page).toHaveURL(/media-viewer/)
  await expect(drawer).toBeHidden()
  // The post hid the drawer only for as long as it was open: back at the tool, a guest is asked
  // again.
  await page.goBack()
  await expect(drawer).toBeVisible()
})

test.describe('code that does not come', () => {
  test.use({ expectedErrors: [/dynamically imported module/] })

  test('leaves the page and what was typed, and can be asked for again', async ({
    page,
    signIn,
  }) => {
    const code = /assets\/AssetPickerDrawer.*\.js/
    await signIn()
    // Blocked before the page opens, so that the picker's code cannot have been loaded already.
    await page.route(code, (route) => route.abort())
    await page.goto('/en/creation/tools/ai-tool?id=1900000000000000002')
    const prompt = page.getByRole('textbox').first()
    await prompt.fill('A lighthouse')
    const openPicker = () =>
      page
        .getByRole('button', { name: /upload/i })
        .first()
        .click()
    await openPicker()
    const notice = page.getByRole('alert').filter({ hasText: 'Network error' })
    await expect(notice).toBeVisible()

    await page.unroute(code)
    // The same button must ask for the code anew: a page that held on to the failed attempt would
    // only show the notice again. The prompt is checked afterwards because a reload would have
    // emptied it.
    await openPicker()
    await expect(page.getByRole('dialog', { name: 'Select asset' })).toBeVisible()
    await expect(prompt).toHaveValue('A lighthouse')
  })

  test('does not silence the question before a deletion', async ({ page, signIn }) => {
    await signIn()
    await page.route(/assets\/askToConfirm/, (route) => route.abort())
    await page.goto('/en/creation/tasks?tab=records')
    const jobs = page.getByRole('article')
    // Kept as text, because after the deletion first() points to another job.
    const first = await jobs.first().getByText(/^ID: /).textContent()
    await jobs.first().getByRole('button', { name: 'more' }).click()
    // With its own question blocked, the page falls back on the browser's. The listener must be
    // there before the click, as Playwright dismisses such a question when nobody listens, and the
    // job would stay.
    page.once('dialog', (question) => question.accept())
    await page.getByRole('menuitem', { name: 'Delete' }).click()
    await expect(page.getByText(first!)).toBeHidden()
  })
})
