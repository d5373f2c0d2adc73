/*
 * Renders the sign-in, registration and password pages at real addresses and checks where they
 * lead. The first test follows the links between signing in and registering; the others set up a
 * session and a mocked profile answer to see who may stay on the page for changing a password.
 */
import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { useUserStore, type SessionUser } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import ForgotPasswordPage from './ForgotPasswordPage'
import LoginPage from './LoginPage'
import RegisterPage from './RegisterPage'

beforeEach(() => useUserStore.getState().clearAuth())

const addressOf = ({ router }: ReturnType<typeof renderAt>) => {
  const { pathname, search } = router.state.location
  return pathname + search
}

// Only the first question mark starts the query, so the third value is '/en/community?tab=topic'
// as a whole, and it is handed on encoded. An empty value is dropped, and one without a leading
// slash is passed on as it is.
test.each([
  ['', ''],
  ['?next=', ''],
  ['?next=/en/community?tab=topic', '?next=%2Fen%2Fcommunity%3Ftab%3Dtopic'],
  ['?next=community', '?next=community'],
])('signing in and registering hand %j on to each other', async (query, expected) => {
  answer({})
  const login = renderAt(`/en/auth/login${query}`, <LoginPage />)
  await userEvent.click(screen.getByRole('button', { name: 'Register' }))
  expect(addressOf(login)).toBe(`/en/auth/register${expected}`)
  // Both pages have buttons for signing in and registering, so the first must be gone before the
  // next is searched.
  login.unmount()
  const register = renderAt(`/en/auth/register${query}`, <RegisterPage />)
  await userEvent.click(screen.getByRole('button', { name: 'Login' }))
  expect(addressOf(register)).toBe(`/en/auth/login${expected}`)
})

const changePassword = () =>
  renderAt('/en/auth/forgot-password?mode=change', <ForgotPasswordPage />)
const signIn = (user: SessionUser) => useUserStore.getState().setAuth(user, 'T')

test('only a verified address may change its password', async () => {
  answer({ 'GET /users/me': { id: 1, email: 'a@b.c', emailVerified: false } })
  const guest = changePassword()
  await waitFor(() => expect(addressOf(guest)).toBe('/en/personal/settings'))
  guest.unmount()

  // This session does not say whether the address is verified; the mocked profile says that it is
  // not.
  signIn({ id: 1, email: 'a@b.c' })
  const unverified = changePassword()
  await waitFor(() => expect(addressOf(unverified)).toBe('/en/personal/settings'))
  unverified.unmount()

  signIn({ id: 1, email: 'a@b.c', emailVerified: true })
  changePassword()
  // Checked without waiting: a session already marked as verified gets the form at once, although
  // the mocked profile would deny it.
  expect(screen.getByRole('heading', { name: 'Change password' })).toBeTruthy()
})

test('whoever waits for a backend that is down can leave for the settings', async () => {
  answer({ 'GET /users/me': () => json(refusal(503, 'Down'), 503) })
  // The session leaves the verification open and the server cannot settle it, so the page is still
  // waiting when Close is pressed.
  signIn({ id: 1 })
  const page = changePassword()
  await userEvent.click(screen.getByRole('button', { name: 'Close' }))
  expect(addressOf(page)).toBe('/en/personal/settings')
})
