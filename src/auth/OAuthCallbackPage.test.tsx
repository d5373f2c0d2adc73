/*
 * Plays the return from a sign-in provider against mocked answers and the real user store. Tests
 * put the provider's result into the address, render the callback page and wait for the path it
 * moves on to. Some first run the real start of a sign-in, because the page asks before it accepts
 * a token that this tab did not request.
 */
import { fireEvent, screen, waitFor, within } from '@testing-library/react'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { setAppMessage } from '#/ui/feedback'
import { startOAuthLogin } from './oauth/startOAuthLogin'
import OAuthCallbackPage from './OAuthCallbackPage'

const ann = { id: 1, username: 'ann' }
const bob = { id: 2, username: 'bob' }
const message = { success: vi.fn(), error: vi.fn(), info: vi.fn(), warning: vi.fn() }

beforeEach(() => {
  setAppMessage(message)
  useUserStore.getState().clearAuth()
  useUIStore.getState().hideLoginModal()
})
afterEach(() => vi.clearAllMocks())

/**
 * The result goes into the window's own address, from which the page takes it, while renderAt gets
 * the bare path.
 */
function arriveWith(result: string) {
  window.history.replaceState(null, '', `/en/auth/oauth-callback${result}`)
  const { router, ...page } = renderAt('/en/auth/oauth-callback', <OAuthCallbackPage />)
  return { ...page, path: () => router.state.location.pathname }
}

/**
 * Leaves behind what a real start leaves in this tab: the mark that a sign-in was begun and the
 * wanted path.
 */
const begin = async (nextPath = '') => {
  const backend = answer({
    'GET /users/me': ann,
    'POST /apk/attribution': { found: false },
    'POST /auth/oauth/authurl': { url: '#' },
  })
  await startOAuthLogin({ provider: 'google', locale: 'en', nextPath })
  // Forgets the calls made so far but keeps the answers, so that calls[0] is the first request of
  // the callback page.
  backend.mockClear()
  return backend
}

// An address starting with two slashes would lead to another host, so it falls back to the
// personal page just as an empty one does.
test.each([
  ['/en/community', '/en/community'],
  ['//host.example', '/en/personal'],
  ['', '/en/personal'],
])('signs in and goes on from a wanted %s to %s', async (wanted, expected) => {
  const backend = await begin(wanted)
  const { path } = arriveWith('#access_token=T')
  // Checked before waiting for anything: the token has left the address by the time the first
  // render is done.
  expect(window.location.hash).toBe('')
  await waitFor(() => expect(path()).toBe(expected))
  expect(new Headers(backend.mock.calls[0]![1]!.headers).get('authorization')).toBe('Bearer T')
  expect(useUserStore.getState()).toMatchObject({ user: ann, accessToken: 'T', sessionId: null })
  expect(sessionStorage.getItem('oauth_next_path')).toBeNull()
  expect(message.success).toHaveBeenCalledWith('Login successful')
})

// The columns are the running user, the button pressed and the token left at the end. A null
// button means that no question is expected, as when the link belongs to the account already
// signed in. Here 'good' is the running session's token and 'T' the link's.
test.each([
  ['a link to another account, refused,', bob, 'Cancel', 'good'],
  ['a link to another account, agreed to,', bob, 'Sign in', 'T'],
  ['a link that a guest refuses', null, 'Cancel', null],
  ['a link that a guest agrees to', null, 'Sign in', 'T'],
  ['a link to the same account', ann, null, 'T'],
])('%s: %o, answering %s, is left with %s', async (_, running, reply, token) => {
  if (running) useUserStore.getState().setAuth(running, 'good')
  answer({ 'GET /users/me': ann })
  const { path } = arriveWith('?token=T')
  if (reply) {
    const question = await screen.findByRole('dialog', { name: 'Sign in as ann?' })
    // While the question stands the new token is not in the store yet: a running user keeps
    // 'good', and for a guest the expression gives null.
    expect(useUserStore.getState().accessToken).toBe(running && 'good')
    fireEvent.click(within(question).getByRole('button', { name: reply }))
  }
  await waitFor(() => expect(path()).not.toContain('callback'))
  expect(useUserStore.getState().accessToken).toBe(token)
  expect(message.error).not.toHaveBeenCalled()
})

// The same link and running user as in the table above, but begin() has marked the start, so no
// dialog has to be answered.
test('a sign-in begun in this tab replaces the running session unasked', async () => {
  useUserStore.getState().setAuth(bob, 'good')
  await begin()
  const { path } = arriveWith('?token=T')
  await waitFor(() => expect(path()).not.toContain('callback'))
  expect(useUserStore.getState().accessToken).toBe('T')
})

const expired = () => json(refusal(401, 'Token expired'), 401)

// A status of 1 fails although a token came with it, and a status of 0 fails without one. The last
// token is well formed enough to be sent, and the server's own words are shown for its refusal.
test.each([
  ['?status=1&token=T', 'Login failed'],
  ['?status=0', 'Login failed'],
  ['?token=bad', 'Token expired'],
])('%s offers the sign-in form and leaves a running session alone', async (result, text) => {
  useUserStore.getState().setAuth(bob, 'good', 'S')
  answer({ 'GET /users/me': expired })
  const { path } = arriveWith(result)
  await waitFor(() => expect(path()).toBe('/en/community'))
  expect(message.error).toHaveBeenCalledWith(text)
  expect(useUIStore.getState()).toMatchObject({ isLoginModalOpen: true, loginModalMode: 'login' })
  expect(useUserStore.getState()).toMatchObject({ user: bob, accessToken: 'good', sessionId: 'S' })
})

test('whoever leaves before the answer stays as they were', async () => {
  let reply!: (user: object) => void
  answer({ 'GET /users/me': () => new Promise((resolve) => (reply = resolve)) })
  const { unmount } = arriveWith('?token=T')
  // The reply function exists once the request has gone out; leaving earlier would not test a
  // pending answer.
  await waitFor(() => expect(reply).toBeDefined())
  unmount()
  reply(ann)
  // Nothing is expected to happen, so there is nothing to wait for; the pause gives a late sign-in
  // time to show itself.
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect(useUserStore.getState()).toMatchObject({ user: null, accessToken: null })
  expect(message.success).not.toHaveBeenCalled()
  expect(message.error).not.toHaveBeenCalled()
})
