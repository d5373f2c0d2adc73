/*
 * Takes a visitor without an account from the start page through signing up and generating to a
 * downloaded picture, once in a phone's window and once in a desktop's. Time is moved on at the
 * backend, so nobody waits for the picture.
 */
import { expect, test } from './test'

test.describe('a new visitor', () => {
  test.use({ firstVisit: true })

  for (const [device, width, height] of [
    ['phone', 390, 844],
    ['desktop', 1280, 800],
  ] as const) {
    test(`gets from the first screen to a picture of their own on a ${device}`, async ({
      page,
      backend,
    }) => {
      await page.setViewportSize({ width, height })
      await page.goto('/')
      await page.getByRole('button', { name: '关闭弹窗' }).click()
      await page.getByRole('button', { name: 'Words to picture' }).first().click()
      await page.getByRole('button', { name: 'Create account' }).click()
      await page.getByLabel('Username', { exact: true }).fill('new_heron')
      await page.getByLabel('Set password', { exact: true }).fill('secret123')
      await page.getByRole('button', { name: 'Sign up', exact: true }).click()

      // After signing up the visitor lands on the tool chosen before it, not on the start page.
      await expect(page).toHaveURL(/creation\/tools\/ai-tool\?id=/)
      const coins = page.getByText(/^Remaining \d+ coins$/)
      await expect(coins).toHaveText('Remaining 60 coins')
      await page.getByLabel('Prompt').fill('A lighthouse in the rain')
      await page.getByRole('button', { name: /^Generate/ }).click()

      await expect(page).toHaveURL(/creation\/tasks/)
      await expect(page.getByRole('article', { name: 'A lighthouse in the rain' })).toBeVisible()
      // Moves the backend's clock on by a minute, after which the task counts among the records.
      backend.advance(60_000)
      await page.getByRole('tab', { name: 'Records (1)' }).click()
      await page.getByRole('button', { name: 'View' }).click()
      const picture = page.getByRole('img', { name: 'preview media' })
      // A natural width above 0 means that the image was really loaded and decoded; a broken one
      // has 0.
      await expect
        .poll(() => picture.evaluate((image: HTMLImageElement) => image.naturalWidth))
        .toBeGreaterThan(0)
      const download = page.waitForEvent('download')
      await page.getByRole('dialog').getByRole('button', { name: 'Download' }).click()
      expect((await download).suggestedFilename()).toMatch(/\.(webp|png|jpe?g)$/)
    })
  }
})
