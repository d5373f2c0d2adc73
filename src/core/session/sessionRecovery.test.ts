import { afterEach, beforeEach, describe, expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from './useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { del, get } from '#/core/http/http'
import { abortAuthRecoveryAndLogout, isCurrentUserMeRequest } from './sessionRecovery'

const unauthorized = () => json(refusal(401, 'Token expired'), 401)
const ui = () => useUIStore.getState()
const session = () => useUserStore.getState()

/** A backend that refuses everything; `me` says what the current-user requests get. */
function refusingBackend(me: () => unknown = unauthorized) {
  const asked = vi.fn(me)
  answer({
    'GET /posts': unauthorized,
    'GET /users/me': asked,
    'GET /auth/captcha/refresh': unauthorized,
    'GET /activities/status': unauthorized,
    'GET /auth/logout': unauthorized,
  })
  return asked
}

const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms)

beforeEach(() => {
  vi.useFakeTimers()
  window.history.replaceState(null, '', '/en/creation')
  session().setAuth({ id: 1, nickname: 'old' }, 'T1')
  ui().hideLoginModal()
})

afterEach(async () => {
  // Lets a run that a test left behind come to its end.
  session().clearAuth()
  await wait(60_000)
})

test('five refusals, three seconds apart, end the session', async () => {
  const asked = refusingBackend()
  const { error } = await get('/posts')
  expect(error?.code).toBe(401)
  await wait(0)
  expect(asked).toHaveBeenCalledTimes(1)
  expect(ui().isAuthRecoveryModalOpen).toBe(true)

  await wait(11_999)
  expect(asked).toHaveBeenCalledTimes(4)
  expect(session().isAuthenticated).toBe(true)
  await wait(1)
  expect(asked).toHaveBeenCalledTimes(5)
  expect(session()).toMatchObject({ accessToken: null, user: null })
  expect(JSON.parse(localStorage.getItem('user-storage')!)).toMatchObject({
    state: { accessToken: null },
  })
  expect(ui()).toMatchObject({
    isAuthRecoveryModalOpen: false,
    isLoginModalOpen: true,
    loginModalMode: 'login',
    loginModalExpired: true,
  })
})

test('a refused current-user request counts as the first attempt and shows the modal at once', async () => {
  const asked = refusingBackend()
  await get('/users/me')
  expect(ui().isAuthRecoveryModalOpen).toBe(true)
  await wait(12_000)
  expect(asked).toHaveBeenCalledTimes(5)
  expect(ui().isLoginModalOpen).toBe(true)
})

test('a refused change of the user, such as a wrong password, shows no modal', async () => {
  answer({
    'DELETE /users/me': () => json(refusal(401, 'The password is wrong'), 401),
    'GET /users/me': { id: 1, nickname: 'old', preferredCountry: 'US' },
  })
  const shown = vi.fn()
  const stop = useUIStore.subscribe((state) => state.isAuthRecoveryModalOpen && shown())
  await del('/users/me')
  // What is changed while the session is looked into is newer than the answer.
  session().updateUser({ preferredCountry: 'JP' })
  await wait(12_000)
  expect(shown).not.toHaveBeenCalled()
  expect(session()).toMatchObject({ accessToken: 'T1', user: { preferredCountry: 'JP' } })
  stop()
})

test('requests that fail together start one run, and a good answer keeps the session', async () => {
  const replies = [unauthorized, () => ({ id: 1, nickname: 'new' })]
  const asked = refusingBackend(() => replies.shift()!())
  await Promise.all(Array.from({ length: 10 }, () => get('/posts')))
  await wait(3000)
  expect(asked).toHaveBeenCalledTimes(2)
  expect(session()).toMatchObject({ accessToken: 'T1', user: { nickname: 'new' } })
  expect(ui()).toMatchObject({ isAuthRecoveryModalOpen: false, isLoginModalOpen: false })

  await wait(10_000)
  expect(asked).toHaveBeenCalledTimes(2)
})

test.each([
  ['not when a call alone was refused', ['/posts'], 0, 0],
  ['when the session was refused as well', ['/posts'], 1, 1],
  ['when another screen heard that it was', ['/posts', '/users/me'], 1, 1],
])('what has failed is asked for again: %s', async (_when, paths, refusals, renewals) => {
  let asked = 0
  refusingBackend(() => (++asked > refusals ? { id: 1, nickname: 'new' } : unauthorized()))
  const before = session().renewals
  await Promise.all(paths.map((path) => get(path)))
  await wait(3000)
  expect(session().user?.nickname).toBe('new')
  expect(session().renewals - before).toBe(renewals)
})

test('failures that are no refusals sign out as well, without the modal', async () => {
  const shown = vi.fn()
  const stop = useUIStore.subscribe((state) => state.isAuthRecoveryModalOpen && shown())
  refusingBackend(() => json(refusal(503, 'Down'), 503))
  await get('/posts')
  await wait(12_000)
  expect(session().accessToken).toBeNull()
  expect(shown).not.toHaveBeenCalled()
  stop()
})

describe('no recovery', () => {
  test.each(['/auth/captcha/refresh', '/activities/status'])('after %s', async (path) => {
    const asked = refusingBackend()
    await get(path)
    await wait(0)
    expect(asked).not.toHaveBeenCalled()
  })

  test('on an auth page or while signing in', async () => {
    const asked = refusingBackend()
    window.history.replaceState(null, '', '/en/auth/login')
    await get('/posts')
    window.history.replaceState(null, '', '/en/creation')
    useUserStore.setState({ isAuthenticated: false })
    await get('/posts')
    await wait(0)
    expect(asked).not.toHaveBeenCalled()
  })

  test('for a refusal that was meant for whoever was signed in before', async () => {
    let refuse = (_answer: Response) => {}
    answer({ 'GET /users/me': () => new Promise<Response>((resolve) => (refuse = resolve)) })
    const late = get('/users/me')
    await wait(0)
    session().setAuth({ id: 2 }, 'T2')
    refuse(unauthorized())
    await late
    expect(ui().isAuthRecoveryModalOpen).toBe(false)
  })
})

test('a refused sign-out starts a recovery, unlike a refused sign-in', async () => {
  const asked = refusingBackend()
  await get('/auth/logout')
  await wait(0)
  expect(asked).toHaveBeenCalled()
})

test('"log in again" during a pause signs out at once and asks no more', async () => {
  const asked = refusingBackend()
  await get('/users/me')
  await wait(1000)
  abortAuthRecoveryAndLogout()
  expect(session().accessToken).toBeNull()
  expect(ui()).toMatchObject({
    isAuthRecoveryModalOpen: false,
    isLoginModalOpen: true,
    loginModalExpired: false,
  })
  await wait(20_000)
  expect(asked).toHaveBeenCalledTimes(1)

  // The next session's refusals are looked into again.
  session().setAuth({ id: 2 }, 'T2')
  await get('/posts')
  await wait(0)
  expect(asked).toHaveBeenCalledTimes(2)
})

test('a late answer never reaches the account that has signed in meanwhile', async () => {
  let reply = (_user: unknown) => {}
  refusingBackend(() => new Promise((resolve) => (reply = resolve)))
  await get('/posts')
  await wait(0)
  session().clearAuth()
  session().setAuth({ id: 2, nickname: 'other' }, 'T2')
  reply({ id: 1, nickname: 'first' })
  await wait(20_000)
  expect(session().user?.nickname).toBe('other')
  expect(ui()).toMatchObject({ isAuthRecoveryModalOpen: false, isLoginModalOpen: false })
})

test.each([
  ['/api/users/me', true],
  ['https://a.example/api/users/me/?x=1', true],
  ['/api/users/me/posts', false],
  ['/api/other-users/me', false],
])('%s asks for the current user: %s', (url, expected) => {
  expect(isCurrentUserMeRequest(url)).toBe(expected)
})
