import type { Page } from '@playwright/test'
import { expect, test } from './test'

const google = (page: Page) => page.getByRole('button', { name: 'Google', exact: true })
const signedInAs = (page: Page) =>
  page.evaluate(() => {
    const { state } = JSON.parse(localStorage.getItem('user-storage') ?? '{}') as {
      state?: { isAuthenticated: boolean; user: { username: string } }
    }
    return state?.isAuthenticated ? state.user.username : null
  })

/** Presses the button and gives the provider's page in its popup. */
async function openProvider(page: Page) {
  const opened = page.waitForEvent('popup')
  await google(page).click()
  const popup = await opened
  await expect(popup.getByRole('heading', { name: 'Sign in with Google' })).toBeVisible()
  return popup
}

test('consent in the popup signs in and goes on to the wanted page', async ({ page, backend }) => {
  await page.goto('/en/auth/login?next=%2Fen%2Fworks-wall%3Ftab%3Dnew&utm_source=spring')
  const popup = await openProvider(page)
  await expect(google(page)).toBeDisabled()
  await popup.getByRole('button', { name: 'Somebody new' }).press('Enter')
  await expect(page).toHaveURL(/\/en\/works-wall\?tab=new/)
  expect(popup.isClosed()).toBe(true)
  expect(await signedInAs(page)).toBeTruthy()
  expect(await page.evaluate(() => localStorage.getItem('mivoai:oauth-popup-result'))).toBeNull()
  const [asked] = backend.received('POST /auth/oauth/authurl')
  expect(asked).toMatchObject({ body: { provider: 'google', utm_source: 'spring' } })
})

test('a window that this page has not opened signs nobody in unasked', async ({
  page,
  backend,
}) => {
  await page.goto('/en/auth/login')
  const popup = await openProvider(page)
  const { accessToken } = await backend.signIn('mateorivas')
  const foreign = await page.context().newPage()
  await foreign.addInitScript(() => (window.name = 'mivoai_oauth_popup'))
  await foreign.goto(`/en/auth/oauth-popup-callback?token=${accessToken}`).catch(() => {})
  const question = page.getByRole('dialog', { name: 'Sign in as mateorivas?' })
  await question.getByRole('button', { name: 'Cancel' }).click()
  await expect(google(page)).toBeEnabled()
  expect(await signedInAs(page)).toBeNull()

  // The window of the first press is used again.
  await google(page).click()
  await popup.getByRole('button', { name: 'Somebody new' }).click()
  await expect(page).toHaveURL(/\/en\/personal\b/)
  expect(await signedInAs(page)).toContain('friend')
})

test('a refusal is told, a popup closed by hand is not; both free the buttons', async ({
  page,
}) => {
  await page.goto('/en/auth/login')
  const refused = await openProvider(page)
  await refused.getByRole('button', { name: 'Don’t allow' }).click()
  await expect(page.getByText('You did not allow the sign-in')).toBeVisible()
  await expect(google(page)).toBeEnabled()
  await expect(page.getByText('You did not allow the sign-in')).toBeHidden()

  const closed = await openProvider(page)
  await closed.close()
  await expect(google(page)).toBeEnabled()
  await expect(page.getByText('Login failed', { exact: true })).toHaveCount(0)
  expect(await signedInAs(page)).toBeNull()
})

test('a blocked popup and a provider that is away say so', async ({ page, backend }) => {
  await page.goto('/en/auth/login')
  backend.fail('POST /auth/oauth/authurl', 503, 'Google is resting', { times: 1 })
  await google(page).click()
  await expect(page.getByText('Google is resting')).toBeVisible()
  await expect.poll(() => page.context().pages().length).toBe(1)

  await page.evaluate(() => (window.open = () => null))
  await google(page).click()
  await expect(page.getByText('Popup blocked by browser')).toBeVisible()
  await expect(google(page)).toBeEnabled()
})

test('signing in never leads to another site', async ({ page, baseURL }) => {
  for (const next of [
    '//evil.example',
    '/\\evil.example',
    '/\t/evil.example',
    'https://evil.example',
  ]) {
    await page.goto(`/en/auth/login?next=${encodeURIComponent(next)}`)
    const popup = await openProvider(page)
    await popup.getByRole('button', { name: 'Somebody new' }).click()
    await expect(page).toHaveURL(new RegExp(`^${baseURL}/en/personal\\b`))
  }
})

test('an invitation link opens the registration, which sends its code', async ({
  page,
  backend,
}) => {
  await page.goto('/en/community?inviteCode=FRIEND01')
  await page.getByLabel('Username', { exact: true }).fill('invited_fox')
  await page.getByLabel('Set password', { exact: true }).fill('secret123')
  await page.getByRole('button', { name: 'Sign up', exact: true }).click()
  await expect(page.getByRole('heading', { name: 'Create account' })).toBeHidden()
  expect(await signedInAs(page)).toBe('invited_fox')
  const [sent] = backend.received('POST /auth/register')
  expect(sent).toMatchObject({ body: { inviteCode: 'FRIEND01' } })
})
