/*
 * Walks through registration, login and password recovery in the browser, checking both the pages
 * and what the backend has received. Fields and buttons are found by their exact names, and the
 * stored session is read back from local storage to see who is signed in. An automatic fixture
 * resets the backend before each test, which matters here: the second test gives demo a new
 * password and the third signs in with demo1234.
 */
import type { Page } from '@playwright/test'
import { expect, test } from './test'

/**
 * Without exact, 'New password' would also match 'Confirm new password', and filling a locator
 * that finds two fields fails.
 */
const field = (page: Page, label: string) => page.getByLabel(label, { exact: true })
const press = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()
/**
 * With no stored session this resolves to undefined, so it is read only after the page shows that
 * a sign-in went through.
 */
const session = (page: Page) =>
  page.evaluate(
    () =>
      JSON.parse(localStorage.getItem('user-storage') ?? '{}').state as {
        user?: { username: string }
      },
  )

test('somebody registers, comes back later and is remembered', async ({ page, backend }) => {
  await page.goto('/en/auth/register?next=%2Fen%2Fworks-wall')
  await field(page, 'Username').fill('demo')
  await field(page, 'Set password').fill('secret')
  await expect(page.getByText(/taken|unavailable/i)).toBeVisible()
  // The spaces must be gone from the session checked below, which expects plain river_otter.
  await field(page, 'Username').fill(' river_otter ')
  await press(page, 'Sign up')
  await expect(page.getByText('Password must be at least 8 characters')).toBeVisible()
  // The password 'secret' has 6 characters, so the form has to refuse it without asking the
  // backend.
  expect(backend.received('POST /auth/register')).toHaveLength(0)
  await field(page, 'Set password').fill('secret123')
  await press(page, 'Sign up')
  await expect(page).toHaveURL(/\/en\/works-wall\b/)
  expect((await session(page)).user?.username).toBe('river_otter')

  await page.evaluate(() => localStorage.removeItem('user-storage'))
  await page.goto('/en/auth/login')
  await field(page, 'Account').fill('river_otter')
  await field(page, 'Password').fill('secret123')
  await page.getByLabel('Remember me').check()
  await press(page, 'Sign in')
  await expect(page).toHaveURL(/\/en\/personal\b/)
  // Only the session goes. The remembered account has to come from somewhere else, and the
  // password must not come back at all.
  await page.evaluate(() => localStorage.removeItem('user-storage'))
  await page.goto('/en/auth/login')
  await expect(field(page, 'Account')).toHaveValue('river_otter')
  await expect(field(page, 'Password')).toHaveValue('')
})

test('a wrong password opens the help, which leads to a new one, by keyboard alone', async ({
  page,
  backend,
}) => {
  const { user } = await backend.signIn('demo')
  await page.goto('/en/auth/login')
  await field(page, 'Account').focus()
  await page.keyboard.type('demo')
  await page.keyboard.press('Tab')
  await page.keyboard.type('not-this-1')
  await page.keyboard.press('Enter')
  expect(backend.received('POST /auth/login')).toHaveLength(0)
  await page.getByRole('button', { name: 'Sign in', exact: true }).focus()
  await page.keyboard.press('Enter')
  const help = page.getByRole('dialog', { name: 'Having trouble logging in?' })
  await help.getByRole('button', { name: 'Forgot password?' }).focus()
  await page.keyboard.press('Enter')
  await expect(page).toHaveURL(/forgot-password/)

  await field(page, 'Email').fill(String(user.email))
  // The code is typed before one was requested, so the first Next is refused; the second goes on
  // with the same digits.
  await field(page, 'Verification code').fill('123456')
  await press(page, 'Next')
  await expect(page.getByText('Please get a verification code first')).toBeVisible()
  await press(page, 'Get code')
  await expect(page.getByRole('button', { name: /Resend in \d+s/ })).toBeDisabled()
  await press(page, 'Next')
  await field(page, 'New password').fill('fresh-pass-1')
  await field(page, 'Confirm new password').fill('fresh-pass-1')
  await press(page, 'Complete')

  await expect(page).toHaveURL(/\/en\/community$/)
  await field(page, 'Account').fill('demo')
  await field(page, 'Password').fill('fresh-pass-1')
  await press(page, 'Sign in')
  await expect(page.getByRole('heading', { name: 'Welcome back' })).toBeHidden()
  expect((await session(page)).user?.username).toBe('demo')
})

test('a backend that is down keeps what was typed and frees the button', async ({
  page,
  backend,
}) => {
  // Only the first login gets the 503. The page is not reloaded in between, so the second press
  // sends what the form itself has kept.
  backend.fail('POST /auth/login', 503, 'Back in a minute', { times: 1 })
  await page.goto('/en/auth/login')
  await field(page, 'Account').fill('demo')
  await field(page, 'Password').fill('demo1234')
  await press(page, 'Sign in')
  await expect(page.getByText('Back in a minute')).toBeVisible()
  await press(page, 'Got it')
  await expect(field(page, 'Password')).toHaveValue('demo1234')
  await press(page, 'Sign in')
  await expect(page).toHaveURL(/\/en\/personal\b/)
})
