import type { Page } from '@playwright/test'
import { expect, test } from './test'

/** Leads from the feed to the comments on a picture, one of which has many replies. */
async function openComments(page: Page) {
  await page.goto('/en/community')
  await page.getByRole('button', { name: 'Most Liked' }).click()
  const post = page.getByRole('article').filter({ hasText: 'Green hour' })
  await post.getByRole('button', { name: /^Comments/ }).click()
  const viewer = page.getByRole('dialog', { name: 'Media viewer' })
  const thread = viewer.getByRole('article').filter({ hasText: 'Please make a series' }).last()
  return { post, viewer, thread }
}

for (const width of [390, 1280]) {
  test.describe(`${width} px wide`, () => {
    test.use({ viewport: { width, height: 844 }, hasTouch: width < 1024 })

    test('a post is commented, and a long thread read to its end', async ({ page, signIn }) => {
      await signIn()
      const { post, viewer, thread } = await openComments(page)
      const field = viewer.getByRole('textbox')
      await expect(field).toBeFocused()
      await expect(viewer.getByRole('heading', { name: '71 comments' })).toBeVisible()

      const replies = thread.getByRole('listitem')
      for (const count of [10, 15]) {
        await thread.getByRole('button', { name: /^—— Show \d+ replies/ }).click()
        await expect(replies).toHaveCount(count)
      }
      await expect(thread.getByRole('button', { name: /Show/ })).toBeHidden()

      const like = thread.getByRole('button', { name: 'like comment' }).first()
      await like.click()
      await expect(like).toHaveAttribute('aria-pressed', 'true')
      await thread.getByRole('button', { name: 'Reply' }).last().click()
      const answer = thread.getByRole('textbox')
      await expect(answer).toBeFocused()
      await answer.fill('So do I 🌿')
      await answer.press('Enter')
      await expect(replies.last()).toContainText(/@\S+ So do I 🌿/)
      await expect(replies.last()).toBeInViewport()

      // What is refused can be put right.
      await field.fill('Something forbidden')
      await field.press('Enter')
      const refusal = page.getByRole('dialog', { name: '评论发布失败' })
      await expect(refusal).toContainText('Contains banned words')
      await refusal.getByRole('button').click()
      await expect(field).toHaveValue('Something forbidden')
      await field.fill('Something kind')
      await viewer.getByRole('button', { name: 'send comment' }).click()
      await expect(viewer.getByText('Something kind')).toBeInViewport()
      await expect(viewer.getByRole('heading', { name: '72 comments' })).toBeAttached()
      await page.goBack()
      await expect(post.getByRole('button', { name: 'Comments 72' })).toBeVisible()
    })

    test("a look at a commenter's page loses neither words nor place", async ({ page, signIn }) => {
      await signIn()
      const { viewer, thread } = await openComments(page)
      const replies = thread.getByRole('listitem')
      await expect(viewer.getByRole('textbox')).toBeFocused()
      await viewer.getByRole('textbox').fill('For all')
      await thread.getByRole('button', { name: /Show \d+ replies/ }).click()
      await expect(replies).toHaveCount(10)
      await replies.nth(7).getByRole('button', { name: 'Reply' }).click()
      const answer = thread.getByRole('textbox')
      await expect(answer).toBeFocused()
      await answer.fill('Half an ans')
      const placeOf = async () => Math.round((await answer.boundingBox())!.y)
      await page.waitForTimeout(500)
      const place = await placeOf()

      await replies.nth(7).getByRole('button').first().click()
      await expect(page).toHaveURL(/personal\/user/)
      await expect(viewer).toBeHidden()
      await page.goBack()
      await expect(answer).toHaveValue('Half an ans')
      await expect(replies.nth(7).getByRole('textbox')).toBeVisible()
      await expect(viewer.getByRole('textbox').first()).toHaveValue('For all')
      // Longer than the comments' own link waits before it leads to them.
      await page.waitForTimeout(500)
      expect(await placeOf()).toBe(place)
    })

    test('a guest is asked to sign in for writing, and can read without', async ({ page }) => {
      await page.goto('/en/community')
      await page
        .getByRole('article')
        .first()
        .getByRole('button', { name: /^Comments/ })
        .click()
      const prompt = page.getByRole('dialog', { name: /sign in/i })
      await expect(prompt).toBeVisible()
      await page.keyboard.press('Escape')
      await expect(prompt).toBeHidden()
      const viewer = page.getByRole('dialog', { name: 'Media viewer' })
      await expect(viewer.getByRole('article').first()).toBeInViewport()
    })
  })
}

test('over the second clip the comments stand open again, with the words', async ({
  page,
  signIn,
}) => {
  await signIn()
  await page.goto('/en/short-video')
  const slide = page.locator('[data-video-id]:not([inert]) article:visible')
  const first = await slide.first().innerText()
  await page.keyboard.press('ArrowDown')
  await expect(slide.first()).not.toHaveText(first)
  await page.getByRole('button', { name: /^Comments/ }).click()
  const sheet = page.getByRole('dialog', { name: /Comments$/ })
  const field = sheet.getByRole('textbox')
  await field.fill('Half a com')
  const title = await sheet.getByRole('heading').innerText()
  await sheet.getByRole('article').last().getByRole('button').first().click()
  await expect(page).toHaveURL(/personal\/user/)
  await page.goBack()
  await expect(sheet.getByRole('heading')).toHaveText(title)
  await expect(field).toHaveValue('Half a com')

  await sheet.getByRole('button', { name: 'Close comments' }).click()
  await expect(sheet).toBeHidden()
  await page.getByRole('button', { name: /^Comments/ }).click()
  await expect(field).toHaveValue('')
})
