/*
 * Fills in the registration form and presses its button against a faked backend, then checks the
 * requests, the messages and the callbacks. The tests differ in what the backend answers to the
 * name check, the registration and the sign-in that follows it. Several deal with a registration
 * that only half succeeds: the account exists but cannot sign in, or the answer to its creation is
 * lost.
 */
import { screen, waitFor } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { setAppMessage } from '#/ui/feedback'
import { AuthRegisterForm } from './AuthRegisterForm'

const shown = { success: vi.fn(), error: vi.fn(), warning: vi.fn(), info: vi.fn() }
const onRegisterSuccess = vi.fn()
const onSwitchToLogin = vi.fn()

beforeEach(() => {
  vi.clearAllMocks()
  // Messages go to these spies, so a test can tell which error was shown, or that none was.
  setAppMessage(shown)
  useUserStore.getState().clearAuth()
  // Expected again as `inviteCode` in the body of the registration.
  localStorage.setItem('mivoai_invite_code', 'FRIEND01')
})

/** Ends in the username, as after a name that was taken: the press itself must not be lost. */
async function register(service: Parameters<typeof answer>[0]) {
  // `service` is spread last, so a test can replace the default answers, such as the one about the
  // name.
  const backend = answer({
    'GET /auth/username-available': { available: true },
    'POST /apk/attribution': { found: false },
    ...service,
  })
  renderAt(
    '/en/creation',
    <AuthRegisterForm
      locale="en"
      variant="modal"
      nextPath=""
      loginHref=""
      onRegisterSuccess={onRegisterSuccess}
      onSwitchToLogin={onSwitchToLogin}
    />,
  )
  // Both values are typed with spaces around them: the username is sent trimmed, the password
  // exactly as typed.
  await userEvent.type(screen.getByLabelText('Set password'), ' secret1 ')
  await userEvent.type(screen.getByLabelText('Username'), ' ann ')
  await userEvent.click(screen.getByRole('button', { name: 'Sign up' }))
  // Counts at the moment of the call, so a test can ask again after a second press.
  return (path: string) => backend.mock.calls.filter(([url]) => String(url).includes(path)).length
}

test('one press asks for the name, creates the account and signs in with it', async () => {
  const sent = await register({
    'POST /auth/register': ({ body }: { body: unknown }) => {
      expect(body).toEqual({
        username: 'ann',
        password: ' secret1 ',
        preferredLanguage: 'en',
        inviteCode: 'FRIEND01',
      })
      // The registration brings no session; the tokens come from the sign-in after it.
      return null
    },
    'POST /auth/login': { user: { id: 2 }, accessToken: 'T', sessionID: 'S' },
  })
  await waitFor(() => expect(onRegisterSuccess).toHaveBeenCalledOnce())
  // The click both leaves the username field and submits the form, yet the name is asked about
  // once.
  expect(sent('/auth/username-available')).toBe(1)
  expect(sent('/auth/register')).toBe(1)
  expect(useUserStore.getState()).toMatchObject({ accessToken: 'T', sessionId: 'S' })
})

test('an account that cannot sign in yet goes on to the sign-in form', async () => {
  await register({
    'POST /auth/register': null,
    'POST /auth/login': () => json(refusal(503, 'Later'), 503),
  })
  const credentials = { username: 'ann', password: ' secret1 ' }
  await waitFor(() => expect(onSwitchToLogin).toHaveBeenCalledWith(credentials))
  expect(shown.error).toHaveBeenCalledWith('Later')
  expect(onRegisterSuccess).not.toHaveBeenCalled()
})

test('what is said of a name stays while it is asked about once more', async () => {
  // The first question is answered with a refusal and the next one never, which holds the form in
  // the state where the old text must still be visible.
  const ask = vi.fn().mockReturnValueOnce({ available: false, message: 'Two long lines' })
  await register({ 'GET /auth/username-available': ask.mockReturnValue(new Promise(() => {})) })
  await screen.findByText('Two long lines')
  await userEvent.tab()
  expect(ask).toHaveBeenCalledTimes(2)
  // `getByText` throws when nothing matches, so this is a check by itself.
  screen.getByText('Two long lines')
})

/**
 * Rejects as `fetch` does when the connection fails: nothing tells whether the account was
 * created.
 */
const broken = () => Promise.reject(new TypeError('No line'))
const refused = () => json(refusal(401, 'Wrong one'), 401)

// The sign-in succeeds, which shows that the account exists, so the lost answer is neither
// reported nor followed by a second registration.
test('an account whose answer was lost is found, and signed in to', async () => {
  const sent = await register({
    'POST /auth/register': broken,
    'POST /auth/login': { user: { id: 2 }, accessToken: 'T' },
  })
  await waitFor(() => expect(onRegisterSuccess).toHaveBeenCalledOnce())
  expect(sent('/auth/register')).toBe(1)
  expect(shown.error).not.toHaveBeenCalled()
})

test('an account that was not created is created by the next press', async () => {
  // While this is false the registration breaks and the sign-in is refused. Afterwards a sign-in
  // works only once a second registration was sent, so the form cannot pass by merely signing in
  // again. `isThere` is tested first because `sent` has no value until `register` returns.
  let isThere = false
  const sent = await register({
    'POST /auth/register': () => (isThere ? null : broken()),
    'POST /auth/login': () =>
      isThere && sent('/auth/register') > 1 ? { user: { id: 2 }, accessToken: 'T' } : refused(),
  })
  // The lost connection is what gets shown, not the "Wrong one" of the sign-in that looked for the
  // account.
  await waitFor(() => expect(shown.error).toHaveBeenCalledWith('No line'))
  isThere = true
  await userEvent.click(screen.getByRole('button', { name: 'Sign up' }))
  await waitFor(() => expect(onRegisterSuccess).toHaveBeenCalledOnce())
  expect(sent('/auth/register')).toBe(2)
})
