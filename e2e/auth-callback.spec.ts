/*
 * Checks the pages to which a sign-in with another service returns: one in a popup, which reports
 * to the page that opened it, and one in the main window, which starts a session itself. Both take
 * the token out of the address.
 */
import { expect, test } from './test'

test('the static callback page hands its result over without the app', async ({ page }) => {
  await page.goto('/en/creation/ai-comic-scripts')
  // Set on the context because a route of the page would not cover the popup. It comes after the
  // opener has loaded, which still needs its own scripts.
  await page.context().route('**/assets/**', (route) => route.abort())
  const message = await page.evaluate(
    () =>
      new Promise((resolve) => {
        // The channel listens before the popup opens, so the message cannot be missed.
        const channel = new BroadcastChannel('mivoai-oauth-popup-result')
        channel.onmessage = ({ data }) => resolve(data)
        window.open('/en/auth/oauth-popup-callback?status=0#token=T', 'mivoai_oauth_popup')
      }),
  )
  expect(message).toEqual({ type: 'mivoai:oauth-popup-result', ok: true, token: 'T' })
  // One page left means that the popup has closed itself.
  await expect.poll(() => page.context().pages().length).toBe(1)
})

test('opened in an ordinary tab it stays; no token does, old or new', async ({ page }) => {
  // Init scripts run before those of the page, so the old result is there when the callback
  // starts.
  await page.addInitScript(() => localStorage.setItem('mivoai:oauth-popup-result', 'left over'))
  await page.goto('/en/auth/oauth-popup-callback?token=T')
  await expect(page).toHaveURL(/\/oauth-popup-callback$/)
  expect(await page.evaluate(() => localStorage.getItem('mivoai:oauth-popup-result'))).toBeNull()
})

test('other scripts never see the token in the address', async ({ page, backend }) => {
  const { accessToken } = await backend.signIn()
  await page.addInitScript(() => {
    // Stands in for another script: it notes the address once the document is parsed, when query
    // and fragment must both be gone.
    document.addEventListener('DOMContentLoaded', () => {
      sessionStorage.setItem('seen', window.location.href)
    })
  })
  await page.goto(`/en/auth/oauth-callback?status=0&token=${accessToken}#x`)
  await page
    .getByRole('dialog', { name: 'Sign in as demo?' })
    .getByText('Sign in', { exact: true })
    .click()
  await expect(page).toHaveURL(/\/en\/personal\b/)
  expect(await page.evaluate(() => sessionStorage.getItem('seen'))).toMatch(/oauth-callback$/)
})

test('a callback with a bad token leaves the running session alone', async ({ page, signIn }) => {
  await signIn()
  await page.goto('/en/works-wall')
  await page.goto('/en/auth/oauth-callback?status=0&token=bad')
  await expect(page).toHaveURL(/\/en\/community$/)
  const session = await page.evaluate(() => localStorage.getItem('user-storage'))
  expect(session).toContain('"isAuthenticated":true')
  expect(session).not.toContain('"bad"')
  // Going back skips the callback, so its address with the token is not left in the history.
  await page.goBack()
  await expect(page).toHaveURL(/\/works-wall\b/)
})
