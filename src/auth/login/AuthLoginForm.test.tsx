/*
 * Tests the password login through the rendered form, with the backend's answers and the toasts
 * mocked. Each test sets the answers first and then calls signIn, which draws the modal variant,
 * types and presses the button. The checks look at the request, the user store, localStorage and
 * the toasts, so they cover the form and its login hook together.
 */
import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { signInWithToken } from '#/data/auth/signInWithToken'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { setAppMessage } from '#/ui/feedback'
import { AuthLoginForm } from './AuthLoginForm'

const shown = { success: vi.fn(), error: vi.fn(), warning: vi.fn(), info: vi.fn() }
const onLoginSuccess = vi.fn()

async function signIn(username: string, password: string) {
  renderAt(
    '/en/creation',
    <AuthLoginForm
      locale="en"
      variant="modal"
      nextPath="/en/creation"
      registerHref=""
      onLoginSuccess={onLoginSuccess}
    />,
  )
  // The field starts with the remembered 'ann'; without clearing it, 'bob' would become 'annbob'.
  await userEvent.clear(screen.getByLabelText('Account'))
  await userEvent.type(screen.getByLabelText('Account'), username)
  await userEvent.type(screen.getByLabelText('Password'), password)
  // Two clicks in a row, so that a test can see whether the second one sends another request.
  await userEvent.dblClick(screen.getByRole('button', { name: 'Sign in' }))
}

// Store and localStorage can outlive a single test, so each one begins signed out with 'ann'
// remembered.
beforeEach(() => {
  vi.clearAllMocks()
  setAppMessage(shown)
  useUserStore.getState().clearAuth()
  localStorage.setItem('mivoai_auth_remember_me', '1')
  localStorage.setItem('mivoai_auth_remember_username', 'ann')
})

test('a name is sent trimmed, a password as typed, and only once', async () => {
  // The session is stored before the message shows.
  shown.success.mockImplementationOnce(() => expect(useUserStore.getState().accessToken).toBe('T'))
  const backend = answer({
    'POST /auth/login': ({ body }: { body: unknown }) => {
      expect(body).toEqual({ username: 'bob', password: ' pass ' })
      return { user: { id: 2 }, accessToken: 'T', sessionID: 'S' }
    },
  })
  await signIn(' bob ', ' pass ')
  await waitFor(() => expect(onLoginSuccess).toHaveBeenCalled())
  expect(backend.mock.calls.filter(([url]) => String(url).includes('/auth/login'))).toHaveLength(1)
  expect(useUserStore.getState()).toMatchObject({
    user: { id: 2 },
    accessToken: 'T',
    sessionId: 'S',
  })
})

// The last column tells whether the help dialog opens: only for the 401, where the server itself
// refused the login.
test.each([
  ['no user', { accessToken: 'T' }, 'Login failed', false],
  ['no token', { user: { id: 2 } }, 'Login failed', false],
  ['a refusal', () => json(refusal(401, 'Wrong one'), 401), 'Wrong one', true],
  ['a broken line', () => Promise.reject(new TypeError('No line')), 'No line', false],
])('%s leaves everything as it was', async (_, result, text, helps) => {
  answer({ 'POST /auth/login': result })
  await signIn('bob', 'secret')
  await waitFor(() => expect(shown.error).toHaveBeenCalledWith(text))
  // The typed password stays for another try, and below, the remembered name is not replaced by
  // 'bob'.
  expect(screen.getByLabelText<HTMLInputElement>('Password').value).toBe('secret')
  expect(localStorage.getItem('mivoai_auth_remember_username')).toBe('ann')
  expect(useUserStore.getState().accessToken).toBeNull()
  expect(onLoginSuccess).not.toHaveBeenCalled()
  expect(screen.queryByRole('dialog', { name: /trouble/ }) !== null).toBe(helps)
})

// 'ab' has 2 characters of the 3 needed; the blanks are trimmed to nothing and count as no name.
test.each([
  ['ab', 'secret', 'Username must be at least 3 characters'],
  ['   ', 'secret', 'Please enter username and password'],
])('%j is refused unsent', async (username, password, text) => {
  const backend = answer({})
  await signIn(username, password)
  expect(shown.warning).toHaveBeenCalledWith(text)
  expect(backend.mock.calls.some(([url]) => String(url).includes('/auth/login'))).toBe(false)
})

test('an answer that comes after a later sign-in changes nothing', async () => {
  // Receives the resolver of the login request, which keeps that login waiting until a second
  // sign-in is through.
  let reply!: (session: object) => void
  answer({
    'POST /auth/login': () => new Promise((resolve) => (reply = resolve)),
    'GET /users/me': { id: 3 },
  })
  await signIn('bob', 'secret')
  await signInWithToken('later')
  reply({ user: { id: 2 }, accessToken: 'T' })
  // Once the button is idle the late answer has been dealt with; checking earlier could pass
  // before it had any effect.
  await waitFor(() =>
    expect(screen.getByRole('button', { name: 'Sign in' }).getAttribute('aria-busy')).toBe('false'),
  )
  expect(useUserStore.getState()).toMatchObject({ user: { id: 3 }, accessToken: 'later' })
  expect(onLoginSuccess).not.toHaveBeenCalled()
})
