/*
 * Goes through whole tasks with keys alone and checks where the focus is after each step. tabTo is
 * the base of the longer journeys: it presses Tab as a person would, so a control that the Tab key
 * cannot reach fails the test, while a plain click would hide that. Delays and failures set on the
 * backend hold a waiting state open long enough to look at it. The last tests turn to what may
 * cover or move a control, at the lower edge of the screen and under a finger.
 */
import type { Locator, Page } from '@playwright/test'
import { expect, test } from './test'

/** Goes on with the Tab key until that place is reached, as people without a mouse do. */
async function tabTo(page: Page, place: Locator) {
  await expect(place).toBeVisible()
  // The check comes before the press, so a place that already has the focus costs no Tab. A place
  // reached only with the 80th press counts as not reached, since nothing looks again after it.
  for (let presses = 0; presses < 80; presses++) {
    if (await place.evaluate((element) => element === document.activeElement)) return
    await page.keyboard.press('Tab')
  }
  throw new Error(`The Tab key does not reach ${place}`)
}

test('a picture is made and published without a mouse', async ({ page, signIn, backend }) => {
  await page.setViewportSize({ width: 1280, height: 800 })
  await signIn()
  await page.goto('/en/creation')
  // The second argument narrows the search, for instance to one article when several have a View
  // button.
  const press = async (name: string | RegExp, within: Page | Locator = page) => {
    await tabTo(page, within.getByRole('button', { name }).first())
    await page.keyboard.press('Enter')
  }

  await press('Words to picture')
  await tabTo(page, page.getByLabel('Prompt'))
  await page.keyboard.type('A lighthouse in the rain')
  await press(/^Generate/)
  const work = page.getByRole('article', { name: 'A lighthouse in the rain' })
  await expect(work).toBeVisible()
  // Moves the backend's time on, so that the work can be viewed without a real wait.
  backend.advance(60_000)

  // Tab leads to the selected tab; its neighbour is reached with the arrow key and opened with
  // Enter.
  await tabTo(page, page.getByRole('tab', { selected: true }))
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('Enter')
  await press('View', work)
  await press('Publish')
  await tabTo(page, page.getByRole('textbox', { name: /^Share your/ }))
  await page.keyboard.type('Made without a mouse')
  // A disabled button cannot take the focus, so without this wait tabTo could use up its presses
  // and throw.
  await expect(page.getByRole('button', { name: 'Publish Work' })).toBeEnabled()
  await press('Publish Work')
  await expect(page).toHaveURL(/\/en\/personal/)
  expect(backend.received('POST /posts')[0]!.body).toMatchObject({
    content: 'Made without a mouse',
  })
})

test('a clip is paused and liked without a mouse, and the keyboard stays where it was', async ({
  page,
  signIn,
  backend,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 })
  await signIn()
  await page.goto('/en/short-video')
  const clip = page.locator('[data-video-id]:not([inert]) video')
  await expect(clip).toHaveJSProperty('paused', false)
  await tabTo(page, page.getByRole('button', { name: 'Pause', exact: true }))
  await page.keyboard.press('Enter')
  await expect(clip).toHaveJSProperty('paused', true)
  // No Tab in between: the second Enter works only if the focus stayed on the button while the
  // clip was being paused.
  await page.keyboard.press('Enter')
  await expect(clip).toHaveJSProperty('paused', false)

  const like = page.getByRole('button', { name: /^Likes/ })
  await tabTo(page, like)
  // Without the delay the button could be enabled again before the test has seen it disabled. The
  // focus is checked after that, because disabling a button can take the focus from it.
  backend.delay('* /posts/:id/like', 500)
  await page.keyboard.press('Enter')
  await expect(like).toBeDisabled()
  await expect(like).toBeEnabled()
  await expect(like).toBeFocused()
})

test('the viewers of posts and series keep the keyboard inside, and Escape closes them', async ({
  page,
  signIn,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 })
  await signIn()
  const visit = async (opener: Locator, name: string) => {
    await tabTo(page, opener)
    await page.keyboard.press('Enter')
    const viewer = page.getByRole('dialog', { name })
    // Waits for the content, so that the Tab presses do not run through a viewer that is still
    // empty.
    await expect(viewer.getByRole('button', { name: /^Likes/ })).toBeVisible()
    for (let presses = 0; presses < 25; presses++) {
      await page.keyboard.press('Tab')
      // Looks for the focus inside the viewer only: a count of 0 means that it has escaped to the
      // page behind or to the browser.
      await expect(viewer.locator(':focus')).toHaveCount(1)
    }
    await page.keyboard.press('Escape')
    await expect(viewer).toHaveCount(0)
    await expect(opener).toBeFocused()
  }
  await page.goto('/en/personal')
  await visit(page.getByRole('button', { name: '查看预览' }).first(), 'Media viewer')
  await page.goto('/en/short-video')
  await page.getByRole('tab', { name: 'Drama' }).click()
  await visit(page.getByRole('button', { name: '下一集' }), 'Short drama viewer')
})

test('a work is deleted without a mouse, and the keyboard goes on at the next one', async ({
  page,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/personal')
  const works = page.getByRole('article')
  const next = works.nth(4).getByRole('heading')
  // The name is read now because locators are resolved anew at each use: once the fourth work is
  // deleted, nth(4) points to a different one.
  const name = await next.innerText()
  const menu = works.nth(3).getByRole('button', { name: '更多操作' })
  await menu.focus()
  await page.keyboard.press('Enter')
  await expect(page.getByRole('menuitem', { name: 'Edit' })).toBeFocused()
  await page.keyboard.press('ArrowDown')
  await expect(page.getByRole('menuitem', { name: 'Delete' })).toBeFocused()
  await page.keyboard.press('Enter')
  const question = page.getByRole('dialog', { name: 'Delete work' })
  const yes = question.getByRole('button', { name: 'Delete' })
  await expect(yes).toBeFocused()
  // From Delete, one Tab goes to Cancel and the next returns to Delete, so the focus runs in a
  // circle within the question.
  for (const stop of [question.getByRole('button', { name: 'Cancel' }), yes]) {
    await page.keyboard.press('Tab')
    await expect(stop).toBeFocused()
  }
  await page.keyboard.press('Enter')
  await expect(question).toHaveCount(0)
  await expect(works.filter({ has: page.locator(':focus') }).getByRole('heading')).toHaveText(name)
})

test('the keyboard stays where somebody has sent something from, also when it is refused', async ({
  page,
  signIn,
  backend,
}) => {
  await signIn()
  await page.goto('/en/notifications')
  await page.getByRole('button', { name: 'Cats in impossible places' }).press('Enter')
  const accept = page.getByRole('button', { name: 'Accept invitation' })
  // Both rules apply to the same call: the delay gives time to see the button waiting, then the
  // refusal arrives. The button must keep the focus through both.
  backend.delay('POST /chat-groups/:id/invitations/:id/accept', 500)
  backend.fail('POST /chat-groups/:id/invitations/:id/accept', 503, 'Not now')
  await accept.press('Enter')
  await expect(accept).toBeDisabled()
  await expect(accept).toBeFocused()
  await expect(page.getByText('Not now')).toBeVisible()
  await expect(accept).toBeFocused()

  // A field cannot be left as it is, and is given the keyboard back.
  await page.goto('/en/personal/settings')
  await page.getByRole('button', { name: 'Delete account' }).press('Enter')
  const dialog = page.getByRole('dialog')
  const password = dialog.getByLabel('Password')
  // Must be long enough for the Tab key to be pressed while the second attempt is still waiting.
  backend.delay('DELETE /users/me', 1000)
  await password.fill('not-this-1')
  const send = async () => {
    await password.press('Enter')
    await expect(password).toBeDisabled()
    // Unlike the button above, the field loses the focus while it is disabled, so for a moment
    // nothing on the page has it.
    await expect(page.locator(':focus')).toHaveCount(0)
  }
  await send()
  await expect(password).toBeFocused()
  await send()
  // The first attempt was left alone and the field got the focus back. This time a key is pressed
  // meanwhile, and the focus must land on the dialog, not on the page behind it.
  await page.keyboard.press('Tab')
  await expect(dialog).toBeFocused()
})

test('whoever opens a group from the list writes at once, unless they are busy by then', async ({
  page,
  signIn,
  backend,
}) => {
  await page.setViewportSize({ width: 1280, height: 800 })
  await signIn()
  await page.goto('/en/notifications?center=groups')
  const open = (name: string) =>
    page.getByRole('button').filter({ hasText: name }).first().press('Enter')
  const field = page.getByRole('textbox', { name: 'Message' })
  await open('Night shift')
  await expect(field).toBeFocused()
  const send = page.getByRole('button', { name: 'send' })
  await page.keyboard.type('Hello')
  await page.keyboard.press('Tab')
  await page.keyboard.press('Enter')
  await expect(field).toHaveValue('')
  await expect(send).toBeFocused()
  // Opening the group that is already open must bring the focus back from the send button to the
  // field.
  await open('Night shift')
  await expect(field).toBeFocused()

  // Holds the group back for 700 ms, so that the search field has the focus before the room
  // appears.
  backend.delay('GET /chat-groups/:id', 700)
  await open('Prompt kitchen')
  await page.getByRole('button', { name: 'Search groups' }).press('Enter')
  await expect(page.getByRole('textbox', { name: 'Search groups' })).toBeFocused()
  await expect(field).toBeVisible()
  // Checked again now that the room is there: its message field must not take the focus from
  // somebody who is already typing elsewhere.
  await expect(page.getByRole('textbox', { name: 'Search groups' })).toBeFocused()
})

test('nothing at the bottom of the screen covers what has the keyboard', async ({
  page,
  signIn,
}) => {
  await signIn()
  // Each case gives the width, the address, the number of Tab presses and the element at the
  // bottom. The presses must not lead out of main, because the locator below finds no focus
  // outside it.
  for (const [width, address, stops, bottom] of [
    [390, '/en/creation', 26, page.getByRole('navigation')],
    [1280, '/en/recharge', 14, page.getByRole('button', { name: /^Pay ¥/ })],
  ] as const) {
    await page.setViewportSize({ width, height: 800 })
    await page.goto(address)
    await page.waitForLoadState('networkidle')
    // The upper edge of the bottom element, measured once, after the page has come to rest. With y
    // at 740, a control from 700 to 736 passes and one from 700 to 748 fails.
    const { y } = (await bottom.boundingBox())!
    const focused = page.locator('main :focus')
    await page.locator('main').getByRole('button').first().focus()
    for (let stop = 0; stop < stops; stop++) {
      await page.keyboard.press('Tab')
      const box = (await focused.boundingBox())!
      expect(box.y + box.height, await focused.innerText()).toBeLessThanOrEqual(y)
    }
  }
})

test.describe('with a finger', () => {
  test.use({ hasTouch: true })

  test('a list at the lower edge of the screen opens where it is tapped', async ({
    page,
    signIn,
  }) => {
    await signIn()
    await page.goto('/en/creation/tools/ai-tool?id=1900000000000000001')
    await page.waitForLoadState('networkidle')
    const field = page.getByRole('combobox')
    await field.evaluate((element) => {
      const scroller = element.closest('.overflow-y-auto')!
      const { bottom } = scroller.getBoundingClientRect()
      // Leaves the field 16 pixels above the lower edge of its scroller: with the field ending at
      // 900 and the scroller at 800, it scrolls by 116 and the field ends at 784.
      scroller.scrollTop += element.getBoundingClientRect().bottom - bottom + 16
    })
    const { x, y } = (await field.boundingBox())!
    await page.touchscreen.tap(x + 20, y + 20)
    await expect(field).toHaveAttribute('aria-expanded', 'true')
    // Opening the list must not scroll the field away from under the finger.
    expect(await field.boundingBox()).toMatchObject({ x, y })
  })
})
