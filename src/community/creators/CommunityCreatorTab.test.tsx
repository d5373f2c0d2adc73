import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import CommunityCreatorTab from './CommunityCreatorTab'

const week = (startAt: string, isFollowing = false) => ({
  period: { startAt, endAt: `${startAt}T23:59` },
  items: [{ userId: 7, rank: 1, nickname: 'Ana', isFollowing }],
})

const open = () =>
  renderAt(
    '/en/community?tab=creator',
    <NavigationTransitionProvider locale="en">
      <CommunityCreatorTab locale="en" />
    </NavigationTransitionProvider>,
  )
const press = (name: string | RegExp) => fireEvent.click(screen.getByRole('button', { name }))

beforeEach(() => useUserStore.getState().setAuth({ id: 1 }, 'token'))

test('last week, asked for too early, comes by itself once this week is known', async () => {
  let tellThisWeek = () => {}
  const asked: (string | null)[] = []
  answer({
    'GET /creators/leaderboard/growth/prize-tiers': [],
    'GET /creators/leaderboard/growth': ({ url }: { url: URL }) => {
      const start = url.searchParams.get('weekStart')
      asked.push(start)
      if (start) return week(start)
      return new Promise((resolve) => {
        tellThisWeek = () => resolve(week('2025-01-06'))
      })
    },
  })
  open()
  press('Previous Ranking')
  screen.getByText(/Previous period is available after/)
  await waitFor(() => expect(asked).toEqual([null]))
  await act(async () => tellThisWeek())
  await screen.findByText('@Ana')
  screen.getByText(/^2024-12-30/)
  expect(asked).toEqual([null, '2024-12-30'])
})

test('a follow holds in both weeks, and a refused one is taken back', async () => {
  const follow = { accepted: true }
  answer({
    'GET /creators/leaderboard/growth/prize-tiers': [],
    'GET /creators/leaderboard/growth': ({ url }: { url: URL }) =>
      week(url.searchParams.get('weekStart') ?? '2025-01-06'),
    'POST /followers': {},
    'DELETE /followers/7': () => follow.accepted || json(refusal(409, 'No'), 409),
  })
  open()
  await screen.findByText('@Ana')
  press('Previous Ranking')
  await screen.findByText('@Ana')
  press('+ Follow Ana')
  await screen.findByRole('button', { name: '✓ Following Ana' })
  press('Current Ranking')
  screen.getByRole('button', { name: '✓ Following Ana' })

  follow.accepted = false
  press('✓ Following Ana')
  await screen.findByRole('button', { name: '… Ana' })
  await screen.findByRole('button', { name: '✓ Following Ana' })
})

test('a guest is asked to sign in, and then sees whom they follow', async () => {
  useUserStore.getState().clearAuth()
  answer({
    'GET /creators/leaderboard/growth/prize-tiers': [],
    'GET /creators/leaderboard/growth': ({ init }: { init: RequestInit }) =>
      week('2025-01-06', new Headers(init.headers).has('authorization')),
  })
  open()
  await screen.findByText('@Ana')
  press('+ Follow Ana')
  expect(useUIStore.getState().isLoginModalOpen).toBe(true)
  act(() => useUserStore.getState().setAuth({ id: 1 }, 'token'))
  // The ranking stays in view meanwhile.
  screen.getByText('@Ana')
  await screen.findByRole('button', { name: '✓ Following Ana' })
})

test('a ranking that was refused is asked for once more when somebody has signed in', async () => {
  useUserStore.getState().clearAuth()
  let asked = 0
  answer({
    'GET /creators/leaderboard/growth/prize-tiers': [],
    'GET /creators/leaderboard/growth': () =>
      asked++ ? week('2025-01-06') : json(refusal(401, 'Unauthorized'), 401),
  })
  open()
  await screen.findByText(/Unauthorized/)
  act(() => useUserStore.getState().setAuth({ id: 1 }, 'token'))
  await screen.findByText('@Ana')
  expect(asked).toBe(2)
})

test('a follow stays that was given while the ranking is read for who has signed in', async () => {
  useUserStore.getState().clearAuth()
  const answers: (() => void)[] = []
  let isFollowing = false
  answer({
    'GET /creators/leaderboard/growth/prize-tiers': [],
    'GET /creators/leaderboard/growth': () => {
      const ranking = week('2025-01-06', isFollowing)
      return new Promise((resolve) => answers.push(() => resolve(ranking)))
    },
    'POST /followers': () => (isFollowing = true),
  })
  const tell = async (count: number) => {
    await waitFor(() => expect(answers).toHaveLength(count))
    await act(async () => answers[count - 1]!())
  }
  open()
  await tell(1)
  act(() => useUserStore.getState().setAuth({ id: 1 }, 'token'))
  await waitFor(() => expect(answers).toHaveLength(2))
  press('+ Follow Ana')
  await screen.findByRole('button', { name: '✓ Following Ana' })
  await tell(2)
  screen.getByRole('button', { name: '✓ Following Ana' })
  await tell(3)
  screen.getByRole('button', { name: '✓ Following Ana' })
})

test.each([
  ['soon, and comes with them', 1000, 1],
  ['late, and goes without them', 5000, 0],
])('the ranking stands still when its prizes come %s', async (_, after, prizes) => {
  vi.useFakeTimers()
  const tiers = () => new Promise((resolve) => setTimeout(resolve, after, [{ prizeValue: 500 }]))
  answer({
    'GET /creators/leaderboard/growth/prize-tiers': tiers,
    'GET /creators/leaderboard/growth': week('2025-01-06'),
  })
  open()
  const pass = (ms: number) => act(() => vi.advanceTimersByTimeAsync(ms))
  await pass(900)
  expect(screen.queryByText('@Ana')).toBeNull()
  await pass(200)
  await pass(1000)
  screen.getByText('@Ana')
  expect(screen.queryAllByText('Reward: 500 coins')).toHaveLength(prizes)
  await pass(5000)
  expect(screen.queryAllByText('Reward: 500 coins')).toHaveLength(prizes)
})
