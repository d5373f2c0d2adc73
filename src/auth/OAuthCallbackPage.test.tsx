import { waitFor } from '@testing-library/react'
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

function arriveWith(result: string) {
  window.history.replaceState(null, '', `/en/auth/oauth-callback${result}`)
  const { router, ...page } = renderAt('/en/auth/oauth-callback', <OAuthCallbackPage />)
  return { ...page, path: () => router.state.location.pathname }
}

test.each([
  ['/en/community', '/en/community'],
  ['//host.example', '/en/personal'],
  [null, '/en/personal'],
])('signs in and goes on from a stored %s to %s', async (stored, expected) => {
  if (stored) sessionStorage.setItem('oauth_next_path', stored)
  const backend = answer({ 'GET /users/me': ann })
  const { path } = arriveWith('#access_token=T')
  await waitFor(() => expect(path()).toBe(expected))
  expect(new Headers(backend.mock.calls[0]![1]!.headers).get('authorization')).toBe('Bearer T')
  expect(useUserStore.getState()).toMatchObject({ user: ann, accessToken: 'T', sessionId: null })
  expect(sessionStorage.getItem('oauth_next_path')).toBeNull()
  expect(message.success).toHaveBeenCalledWith('Login successful')
})

test.each([
  ['a link to another account leaves', bob, false, 'good'],
  ['a link to the same account renews', ann, false, 'T'],
  ['a sign-in begun in this tab replaces', bob, true, 'T'],
])('%s the running session', async (_, running, begun, token) => {
  useUserStore.getState().setAuth(running, 'good')
  answer({
    'GET /users/me': ann,
    'POST /apk/attribution': { found: false },
    'POST /auth/oauth/authurl': { url: '#' },
  })
  if (begun) await startOAuthLogin({ provider: 'google', locale: 'en', nextPath: '' })
  const { path } = arriveWith('?token=T')
  await waitFor(() => expect(path()).not.toContain('callback'))
  expect(useUserStore.getState().accessToken).toBe(token)
  expect(message.error).toHaveBeenCalledTimes(token === 'T' ? 0 : 1)
})

const expired = () => json(refusal(401, 'Token expired'), 401)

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
  await waitFor(() => expect(reply).toBeDefined())
  unmount()
  reply(ann)
  await new Promise((resolve) => setTimeout(resolve, 20))
  expect(useUserStore.getState()).toMatchObject({ user: null, accessToken: null })
  expect(message.success).not.toHaveBeenCalled()
  expect(message.error).not.toHaveBeenCalled()
})
