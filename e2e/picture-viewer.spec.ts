import type { Page } from '@playwright/test'
import { expect, test } from './test'

const dot = (page: Page) => page.getByRole('button', { name: 'image 3', exact: true })

async function openAtThird(page: Page) {
  await page.goto('/en/media-viewer?source=plaza-feed&mimeType=image%2Fwebp&startId=10037')
  await dot(page).click()
  await expectThird(page)
}

/** Once whatever has moved the pictures has come to rest. */
async function expectThird(page: Page) {
  await page.waitForTimeout(500)
  await expect(page.getByText('3/3')).toBeVisible()
  await expect(dot(page)).toHaveAttribute('aria-current', 'true')
  const offset = () =>
    page.getByRole('button', { name: 'Image 3', exact: true }).evaluate((picture) => {
      const strip = picture.parentElement!.parentElement!
      return Math.round(picture.getBoundingClientRect().left - strip.getBoundingClientRect().left)
    })
  await expect.poll(offset).toBe(0)
}

for (const [name, width, height] of [
  ['phone', 390, 844],
  ['tablet', 768, 1024],
] as const) {
  test(`the third picture stays in view when a ${name} is turned`, async ({ page }) => {
    await page.setViewportSize({ width, height })
    await openAtThird(page)
    await page.setViewportSize({ width: height, height: width })
    await expectThird(page)
    await page.setViewportSize({ width, height })
    await expectThird(page)
  })
}

test("the third picture is in view again after a look at a commenter's page", async ({
  page,
  signIn,
}) => {
  await signIn()
  await openAtThird(page)
  await page.getByRole('article').last().getByRole('button').first().click()
  await expect(page).toHaveURL(/personal\/user/)
  await expect(dot(page)).toBeHidden()
  await page.goBack()
  await expectThird(page)
})
