/*
 * Tests how the coin balance is fetched, kept in the session store and shown. The tests call
 * `refreshCreditsBalanceFromApi` against a faked backend and clock, then look at its result, the
 * store and the number of requests. The store and the time of the last reading outlive a test, so
 * the setup signs person 7 in anew and moves the clock on.
 */
import { renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore, type SessionUser } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { refreshCreditsBalanceFromApi } from './refreshCreditsBalance'
import { useDisplayCreditsBalance } from './useDisplayCreditsBalance'

const session = useUserStore.getState
let today = Date.now()
/**
 * What person 7's request is answered with. The handler reads it at each request, so a test
 * changes the next answer by assigning here.
 */
let balance: unknown
let backend: ReturnType<typeof answer>

beforeEach(() => {
  // The time of the last reading lives on from test to test.
  vi.useFakeTimers({ now: (today += 86_400_000) })
  balance = { availableBalance: '2,000' }
  backend = answer({
    'GET /users/7/credits/balance': () => balance,
    'GET /users/8/credits/balance': { availableBalance: 8 },
  })
  session().clearAuth()
  session().setAuth({ id: 7 }, 'token')
})

test('asks again after 15 seconds, or at once after a payment', async () => {
  expect(await refreshCreditsBalanceFromApi()).toBe('2,000')
  expect(session()).toMatchObject({
    creditsBalance: '2,000',
    user: { points: 2000, credits: 2000 },
  })
  vi.advanceTimersByTime(14_999)
  expect(await refreshCreditsBalanceFromApi()).toBe('2,000')
  expect(backend).toHaveBeenCalledTimes(1)
  await refreshCreditsBalanceFromApi(true)
  expect(backend).toHaveBeenCalledTimes(2)
  // Counted from the forced reading, not the first; an age of exactly 15,000 ms is already too
  // old.
  vi.advanceTimersByTime(15_000)
  balance = {}
  expect(await refreshCreditsBalanceFromApi()).toBeNull()
  expect(session()).toMatchObject({ creditsBalance: null, user: { points: 2000 } })
})

test('a clock that was put back does not keep the coins of yesterday', async () => {
  await refreshCreditsBalanceFromApi()
  // The last reading now lies an hour ahead. Its age of -3,600,000 ms is below 15 seconds, yet
  // must not pass for fresh.
  vi.setSystemTime(Date.now() - 3_600_000)
  balance = { availableBalance: 90 }
  expect(await refreshCreditsBalanceFromApi()).toBe('90')
})

test('a failure keeps the balance and does not make the next call wait', async () => {
  session().setCreditsBalance('5')
  balance = json(refusal(503, 'Busy'), 503)
  expect(await refreshCreditsBalanceFromApi()).toBe('5')
  // No time has passed since the failure, so this answer arrives only if a failed reading does not
  // start the 15 seconds.
  balance = { balance: 6 }
  expect(await refreshCreditsBalanceFromApi()).toBe('6')
})

test('coins that arrive after another person signed in are not theirs', async () => {
  // Not awaited, so that the person changes while the request for 7 is under way.
  const reading = refreshCreditsBalanceFromApi()
  session().setAuth({ id: 8, points: 1 }, 'other')
  await reading
  expect(session()).toMatchObject({ creditsBalance: null, user: { id: 8, points: 1 } })
  expect(await refreshCreditsBalanceFromApi()).toBe('8')
})

test('a late answer does not bring back the coins from before a payment', async () => {
  let arrive = (_: unknown) => {}
  balance = new Promise((resolve) => (arrive = resolve))
  const before = refreshCreditsBalanceFromApi()
  // The first request must have picked up the open promise before `balance` changes, or it would
  // be answered with 90 as well.
  await vi.waitFor(() => expect(backend).toHaveBeenCalledTimes(1))
  balance = { availableBalance: 90 }
  const after = refreshCreditsBalanceFromApi(true)
  // Another screen opens meanwhile, and shares the first answer.
  const shared = refreshCreditsBalanceFromApi()
  expect(await after).toBe('90')
  // The older answer comes last, and its 100 must not replace the 90.
  arrive({ availableBalance: 100 })
  await Promise.all([before, shared])
  expect(session().creditsBalance).toBe('90')
})

test('who asks at the same time shares an answer, but after a payment there is a new one', async () => {
  await Promise.all([refreshCreditsBalanceFromApi(), refreshCreditsBalanceFromApi()])
  expect(backend).toHaveBeenCalledTimes(1)
  // Makes the first reading stale; otherwise the plain call below could do without a request. One
  // shared request, then a plain and a forced one, make three.
  vi.advanceTimersByTime(15_000)
  await Promise.all([refreshCreditsBalanceFromApi(), refreshCreditsBalanceFromApi(true)])
  expect(backend).toHaveBeenCalledTimes(3)
})

test('a guest has no coins to ask for', async () => {
  session().clearAuth()
  expect(await refreshCreditsBalanceFromApi()).toBeNull()
  expect(backend).not.toHaveBeenCalled()
})

// A stored balance outweighs the user's points (2000, not 50). Without one, `credits` comes before
// `points` (3, not 4), and a text such as "many" counts as 0.
test.each<[string | null, SessionUser | null, number]>([
  ['2,000', { points: 50 }, 2000],
  [null, { points: 'many' }, 0],
  [null, { credits: 3, points: 4 }, 3],
  [null, { score: 7 }, 7],
  ['', { score: 7 }, 0],
  [null, null, 0],
])('a balance of %o and the user %o count as %i coins', (creditsBalance, user, coins) => {
  useUserStore.setState({ creditsBalance, user })
  expect(renderHook(() => useDisplayCreditsBalance()).result.current).toBe(coins)
})
