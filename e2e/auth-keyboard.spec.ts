import type { Locator, Page } from '@playwright/test'
import { expect, test } from './test'

test.use({ viewport: { width: 1280, height: 800 } })

const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true })

/** Tab by Tab, as far as it takes. */
async function reach(page: Page, target: Locator) {
  await expect(target).toBeVisible()
  for (let i = 0; i < 60; i++) {
    if (await target.evaluate((element) => element === document.activeElement)) return
    await page.keyboard.press('Tab')
  }
  throw new Error(`The Tab key does not lead to ${target}`)
}

async function type(page: Page, label: string, text: string) {
  await reach(page, page.getByLabel(label, { exact: true }))
  await page.keyboard.press('ControlOrMeta+A')
  await page.keyboard.type(text)
}

async function press(page: Page, name: string) {
  await reach(page, button(page, name))
  await page.keyboard.press('Enter')
}

test('somebody registers, signs out and comes back without leaving the page', async ({ page }) => {
  await page.goto('/en/creation')
  await press(page, 'Register')
  await type(page, 'Username', 'quiet_heron')
  await type(page, 'Set password', 'secret123')
  await press(page, 'Sign up')
  await expect(page.getByRole('dialog', { name: '验证邮箱' })).toBeFocused()
  await page.keyboard.press('Escape')

  await press(page, 'Profile')
  await page.keyboard.press('ArrowDown')
  await page.keyboard.press('Enter')
  await press(page, 'Register')
  await press(page, 'Login')
  await type(page, 'Account', 'quiet_heron')
  await type(page, 'Password', 'secret123')
  await reach(page, page.getByLabel('Remember me'))
  await page.keyboard.press('Space')
  await press(page, 'Sign in')
  await expect(button(page, 'Profile')).toBeVisible()
  await expect(page).toHaveURL(/\/en\/creation$/)
  expect(await page.evaluate(() => localStorage.getItem('mivoai_auth_remember_username'))).toBe(
    'quiet_heron',
  )
})

test('an expired session and a forgotten password end where they began', async ({
  page,
  signIn,
  backend,
}) => {
  const { user } = await backend.signIn('demo')
  await signIn()
  backend.reset()
  await page.clock.install()
  await page.goto('/en/creation?from=mail')
  const notice = page.getByText('Your session has expired. Please log in again.')
  await expect(async () => {
    await page.clock.runFor(1000)
    await expect(notice).toBeVisible({ timeout: 500 })
  }).toPass()

  await type(page, 'Account', 'demo')
  await type(page, 'Password', 'long-forgotten')
  await press(page, 'Sign in')
  const help = page.getByRole('dialog', { name: 'Having trouble logging in?' })
  await expect(help).toBeVisible()
  await page.keyboard.press('Escape')
  await expect(help).toBeHidden()
  await press(page, 'Forgot password?')

  await type(page, 'Email', String(user.email))
  await press(page, 'Get code')
  await expect(page.getByLabel('Verification code', { exact: true })).toBeFocused()
  await page.keyboard.type('123456')
  await press(page, 'Next')
  await expect(page.getByRole('heading', { name: 'Set new password' })).toBeFocused()
  await type(page, 'New password', 'fresh-pass-1')
  await type(page, 'Confirm new password', 'fresh-pass-1')
  await press(page, 'Complete')

  await type(page, 'Account', 'demo')
  await type(page, 'Password', 'fresh-pass-1')
  await press(page, 'Sign in')
  await expect(page.getByRole('dialog', { name: 'Welcome back' })).toBeHidden()
  await expect(button(page, 'Profile')).toBeVisible()
  await expect(page).toHaveURL(/\/en\/creation\?from=mail$/)
})
