import { act, renderHook, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useUserStore, type SessionUser } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { isUserEmailVerified } from './isUserEmailVerified'
import { useEmailVerificationProfile } from './useEmailVerificationProfile'

test.each([
  [null, false],
  [{ email: ' ', emailVerified: true }, false],
  [{ email: 'a@b.c', emailVerified: true }, true],
  [{ email: 'a@b.c', emailVerified: false, emailVerifiedAt: '2026-01-01' }, true],
  [{ email: 'a@b.c', emailVerified: 'true' as never, emailVerifiedAt: ' ' }, false],
])('%j counts as verified: %s', (user, expected) => {
  expect(isUserEmailVerified(user)).toBe(expected)
})

const ann = { id: 7, email: null, emailVerified: false }
const signIn = (user: SessionUser, token = 'T') =>
  act(() => useUserStore.getState().setAuth(user, token))
const profile = () => renderHook(() => useEmailVerificationProfile()).result
const loading = { status: 'loading', isEmailVerified: false, verifiedEmail: '' }

test('a guest stays undecided, a user stored as verified is at once: neither asks', () => {
  const backend = answer({})
  useUserStore.getState().clearAuth()
  const result = profile()
  expect(result.current).toEqual(loading)
  signIn({ id: 7, email: 'a@b.c', emailVerified: true })
  const verified = { status: 'verified', isEmailVerified: true, verifiedEmail: 'a@b.c' }
  expect(result.current).toEqual(verified)
  expect(backend).not.toHaveBeenCalled()
})

test('asks once about an unverified user, and again when another address is bound', async () => {
  const me = { ...ann, nickname: 'Ann' }
  const backend = answer({ 'GET /users/me': () => ({ ...me }) })
  signIn(ann)
  const result = profile()
  expect(result.current).toEqual(loading)
  await waitFor(() => expect(result.current.status).toBe('unverified'))
  act(() => useUserStore.getState().updateUser({ credits: 5 }))
  expect(backend).toHaveBeenCalledTimes(1)
  expect(useUserStore.getState().user).toMatchObject({ id: 7, email: '' })
  expect(useUserStore.getState().user).not.toHaveProperty('nickname')

  Object.assign(me, { email: 'a@b.c', emailVerifiedAt: '2026-01-01' })
  act(() => useUserStore.getState().updateUser({ email: 'a@b.c' }))
  expect(result.current.status).toBe('loading')
  await waitFor(() => expect(result.current.verifiedEmail).toBe('a@b.c'))
})

test('an answer for somebody who has left changes nothing', async () => {
  let reply!: (user: SessionUser) => void
  answer({ 'GET /users/me': () => new Promise((resolve) => (reply = resolve)) })
  signIn(ann)
  const result = profile()
  await waitFor(() => expect(reply).toBeDefined())
  const replyToAnn = reply
  signIn({ id: 8, email: '' }, 'other')
  await waitFor(() => expect(reply).not.toBe(replyToAnn))
  await act(async () => replyToAnn({ id: 7, email: 'ann@b.c', emailVerified: true }))
  expect(useUserStore.getState().user).toEqual({ id: 8, email: '' })
  expect(result.current.status).toBe('loading')
  await act(async () => reply({ id: 8, email: '' }))
  expect(result.current.status).toBe('unverified')
})

test('a failed check is made again, later and later, while the page is in view', async () => {
  vi.useFakeTimers()
  const hidden = vi.spyOn(document, 'hidden', 'get').mockReturnValue(false)
  let failing = true
  const backend = answer({
    'GET /users/me': () => (failing ? json(refusal(503, 'Down'), 503) : ann),
  })
  signIn(ann)
  const result = profile()
  const wait = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
  await wait(5000)
  expect(backend).toHaveBeenCalledTimes(2)
  await wait(9999)
  expect(backend).toHaveBeenCalledTimes(2)
  hidden.mockReturnValue(true)
  await wait(60_000)
  expect(backend).toHaveBeenCalledTimes(2)

  failing = false
  hidden.mockReturnValue(false)
  document.dispatchEvent(new Event('visibilitychange'))
  await wait(0)
  expect(backend).toHaveBeenCalledTimes(3)
  expect(result.current.status).toBe('unverified')
})
