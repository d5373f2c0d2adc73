import type { Locator, Page } from '@playwright/test'
import { expect, test } from './test'

/** Goes on with the Tab key until that place is reached, as people without a mouse do. */
async function tabTo(page: Page, place: Locator) {
  await expect(place).toBeVisible()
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
  const press = async (name: string | RegExp) => {
    await tabTo(page, page.getByRole('button', { name }).first())
    await page.keyboard.press('Enter')
  }

  await press('Words to picture')
  await tabTo(page, page.getByLabel('Prompt'))
  await page.keyboard.type('A lighthouse in the rain')
  await press(/^Generate/)
  await expect(page.getByRole('article', { name: 'A lighthouse in the rain' })).toBeVisible()
  backend.advance(60_000)

  await tabTo(page, page.getByRole('tab', { selected: true }))
  await page.keyboard.press('ArrowRight')
  await page.keyboard.press('Enter')
  await press('View')
  await press('Publish')
  await tabTo(page, page.getByRole('textbox', { name: /^Share your/ }))
  await page.keyboard.type('Made without a mouse')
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
  await page.keyboard.press('Enter')
  await expect(clip).toHaveJSProperty('paused', false)

  const like = page.getByRole('button', { name: /^Likes/ })
  await tabTo(page, like)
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
    await expect(viewer.getByRole('button', { name: /^Likes/ })).toBeVisible()
    for (let presses = 0; presses < 25; presses++) {
      await page.keyboard.press('Tab')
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
  for (const stop of [question.getByRole('button', { name: 'Cancel' }), yes]) {
    await page.keyboard.press('Tab')
    await expect(stop).toBeFocused()
  }
  await page.keyboard.press('Enter')
  await expect(question).toHaveCount(0)
  await expect(works.filter({ has: page.locator(':focus') }).getByRole('heading')).toHaveText(name)
})
