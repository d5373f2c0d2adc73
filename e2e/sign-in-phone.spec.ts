import type { Page } from '@playwright/test'
import { expect, test } from './test'

test.use({ viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true })

const tool = '/en/creation/tools/ai-tool?id=1900000000000000001'
const form = (page: Page) => page.getByRole('dialog', { name: 'Welcome back' })
const press = (page: Page, name: string) =>
  page.getByRole('button', { name, exact: true }).first().tap()

async function fillIn(page: Page) {
  await page.getByLabel('Account', { exact: true }).fill('demo')
  await page.getByLabel('Password', { exact: true }).fill('demo1234')
}

test('the phone’s Back closes the sign-in form and leaves no step of its own', async ({ page }) => {
  await page.goto('/en/works-wall')
  await page.goto(tool)
  const entries = await page.evaluate(() => history.length)
  await press(page, 'Log in')
  await expect(form(page)).toBeVisible()
  expect(await page.evaluate(() => history.length)).toBe(entries)
  await page.evaluate(() => history.pushState(null, '', location.href))
  await page.goBack()
  await expect(form(page)).toBeHidden()
})

test('a sign-in that ends late leaves people where they have gone', async ({ page, backend }) => {
  backend.delay('POST /auth/login', 1500)
  await page.goto('/en/creation')
  await page.evaluate(() => history.length)
  await page.goto('/en/auth/login?next=%2Fen%2Fpublish')
  await fillIn(page)
  await press(page, 'Sign in')
  await press(page, 'Close')
  await expect(page).toHaveURL(/\/en\/creation/)
  await expect(page.getByText('Login successful')).toBeVisible()
  await expect(page).toHaveURL(/\/en\/creation/)
})
