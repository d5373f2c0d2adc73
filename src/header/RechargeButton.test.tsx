/*
 * Checks which balance the pill shows, which action a press runs, and when the coins are asked
 * for. A stub takes the place of `IntersectionObserver`, so a test says by `reportView` whether
 * the pill is in view, and the minutes pass on a faked clock. The session store outlives a single
 * render, hence the sign-out before each test.
 */
import { act, fireEvent, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore, type SessionUser } from '#/core/session/useUserStore'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { RechargeButton } from './RechargeButton'

/**
 * Unset until a component builds an observer, which here needs a signed-in user.
 */
let reportView: (isIntersecting: boolean) => void

beforeEach(() => {
  useUserStore.getState().clearAuth()
  class Observer {
    constructor(report: (entries: object[]) => void) {
      reportView = (isIntersecting) => report([{ isIntersecting }])
    }
    observe() {}
    disconnect() {}
  }
  vi.stubGlobal('IntersectionObserver', Observer)
})

// The first value that is not null wins, even if it is no number: `many` gives a dash and not the
// 5 points, and 0 points beat a score of 7.
test.each<[string | null, SessionUser | null, string]>([
  [null, null, '-'],
  ['2,000', { points: 5 }, '2,000'],
  ['1234567', null, '1,234,567'],
  ['many', { points: 5 }, '-'],
  [null, { points: 0, score: 7 }, '0'],
  [null, { score: 7, credits: 9 }, '7'],
])('a balance of %s and the user %o show as %s', (creditsBalance, user, text) => {
  useUserStore.setState({ creditsBalance, user })
  renderAt('/en/creation', <RechargeButton />)
  expect(screen.getByRole('group', { name: `Top-up · ${text}` })).toBeTruthy()
})

test('one press does one thing', () => {
  const [onClick, onCoinClick] = [vi.fn(), vi.fn()]
  const { router } = renderAt(
    '/en/creation',
    <RechargeButton balanceText=" 5 " onClick={onClick} onCoinClick={onCoinClick} />,
  )
  fireEvent.click(screen.getByRole('button', { name: '5' }))
  expect([onClick.mock.calls.length, onCoinClick.mock.calls.length]).toEqual([0, 1])
  fireEvent.click(screen.getByRole('button', { name: 'Top-up' }))
  fireEvent.click(screen.getByRole('group'))
  // The label's button has no action of its own here and falls back to `onClick`, as does the pill
  // itself: two calls.
  expect([onClick.mock.calls.length, onCoinClick.mock.calls.length]).toEqual([2, 1])
  expect(router.state.location.pathname).toBe('/en/creation')
})

test('asks for the coins at once, then every minute while somebody can see them', async () => {
  vi.useFakeTimers()
  const backend = answer({ 'GET /users/7/credits/balance': { availableBalance: '2,000' } })
  const asked = () => backend.mock.calls.length
  const { unmount } = renderAt('/en/creation', <RechargeButton />)
  await vi.advanceTimersByTimeAsync(60_000)
  expect(asked()).toBe(0)

  act(() => useUserStore.getState().setAuth({ id: 7 }, 'token'))
  await act(() => vi.advanceTimersByTimeAsync(0))
  expect(asked()).toBe(1)
  expect(screen.getByText('2,000')).toBeTruthy()
  expect(useUserStore.getState().user).toMatchObject({ points: 2000, credits: 2000 })

  // Nothing has been reported as in view yet, so no timer runs.
  await vi.advanceTimersByTimeAsync(120_000)
  expect(asked()).toBe(1)
  reportView(true)
  await vi.advanceTimersByTimeAsync(59_999)
  expect(asked()).toBe(1)
  // 59,999 and 60,001 make 120,000 ms: the reads at 60,000 and 120,000 join the first one, three
  // in all.
  await vi.advanceTimersByTimeAsync(60_001)
  expect(asked()).toBe(3)
  reportView(false)
  await vi.advanceTimersByTimeAsync(120_000)
  expect(asked()).toBe(3)

  reportView(true)
  unmount()
  await vi.advanceTimersByTimeAsync(120_000)
  expect(asked()).toBe(3)
})
