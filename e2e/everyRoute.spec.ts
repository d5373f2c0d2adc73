import { readdirSync } from 'node:fs'
import { dirname } from 'node:path'
import { expect, test } from './test'

const routes = readdirSync('dist/en', { recursive: true, encoding: 'utf8' })
  .filter((file) => file.endsWith('index.html'))
  .map((file) => dirname(file))

// The page fails the test by itself: a static page that hydration does not accept is a page error.
for (const [name, width] of [
  ['phone', 390],
  ['desktop', 1280],
] as const) {
  test.describe(name, () => {
    test.use({ viewport: { width, height: 800 } })

    test('every address opens directly, with a query and a stored session', async ({
      page,
      signIn,
    }) => {
      test.slow()
      await signIn()
      expect(routes.length).toBeGreaterThan(40)
      for (const route of routes) {
        await page.goto(`/jp/${route === '.' ? '' : route}?from=elsewhere`)
        await expect(page.locator('html')).toHaveAttribute('lang', 'ja')
      }
    })
  })
}
