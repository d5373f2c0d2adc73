import type { Page } from '@playwright/test'
import { expect, test } from './test'

/** On a slow line every file costs a moment of its own, however small it is. */
const MOST_FILES = 40

/** What the page asks for until the line is quiet, but for the scripts that it names itself. */
async function filesOf(page: Page, path: string) {
  const asked: string[] = []
  page.on('request', (request) => asked.push(new URL(request.url()).pathname))
  const html = await (await page.goto(path))!.text()
  await page.waitForLoadState('networkidle')
  return asked.filter((file) => !(file.endsWith('.js') && html.includes(`="${file}"`)))
}

test.describe('the home asks for few files', () => {
  test.use({ firstVisit: true })

  for (const path of ['/en', '/en/creation']) {
    test(`at ${path}, on a first visit`, async ({ page }) => {
      const files = await filesOf(page, path)
      expect(files).toContain('/media/plays/one_stop.webp')
      expect(files.length, files.join('\n')).toBeLessThanOrEqual(MOST_FILES)
    })

    test(`at ${path}, signed in`, async ({ page, signIn }) => {
      await signIn()
      const files = await filesOf(page, path)
      expect(files).toContain('/media/plays/one_stop.webp')
      expect(files.length, files.join('\n')).toBeLessThanOrEqual(MOST_FILES)
    })
  }
})

test('pictures below the first screen come as soon as people scroll', async ({ page }) => {
  await page.goto('/en/creation')
  const card = page.getByRole('button', { name: 'Dance for me' })
  await card.scrollIntoViewIfNeeded()
  await expect(card.getByRole('img')).toBeVisible()
})
