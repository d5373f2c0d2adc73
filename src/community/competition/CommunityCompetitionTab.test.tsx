import { act, fireEvent, screen } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from '#/core/session/useUserStore'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, json, refusal } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import CommunityCompetitionTab from './CommunityCompetitionTab'

const competitions = (from: number, count: number) =>
  Array.from({ length: count }, (_, place) => ({
    id: from + place,
    title: `Competition ${from + place}`,
    endAt: '2999-01-01T00:00:00Z',
  }))

beforeEach(() => {
  fakeIntersections()
  useUserStore.getState().clearAuth()
})

function open(routes: Parameters<typeof answer>[0]) {
  const backend = answer({
    'GET /competitions': competitions(1, 3),
    'GET /competitions/1/entries': [{ id: 11, refPostId: 21, title: 'Work', userId: 5 }],
    ...routes,
  })
  const view = renderAt(
    '/en/community?tab=competition',
    <NavigationTransitionProvider locale="en">
      <CommunityCompetitionTab locale="en" />
    </NavigationTransitionProvider>,
  )
  return { backend, ...view }
}

test('a later page of past competitions that fails is no end of the list', async () => {
  let isDown = true
  open({
    'GET /competitions': ({ url }: { url: URL }) => {
      if (url.searchParams.get('page') === '1') return competitions(1, 10)
      return isDown ? json(refusal(500, 'Closed for today'), 500) : competitions(10, 2)
    },
  })
  await screen.findByRole('heading', { name: 'Competition 10' })
  fireEvent.click(screen.getByRole('button', { name: '加载更多' }))
  await screen.findByText('Closed for today')
  isDown = false
  fireEvent.click(screen.getByText('Retry'))
  await screen.findByRole('heading', { name: 'Competition 11' })
  expect(screen.getAllByRole('heading', { name: 'Competition 10' })).toHaveLength(1)
})

test('an entry opens its post, within the entries of its competition', async () => {
  const { router } = open({})
  fireEvent.click(await screen.findByRole('button', { name: 'Work' }))
  const { pathname, search } = router.state.location
  expect(pathname).toBe('/en/media-viewer')
  expect(Object.fromEntries(new URLSearchParams(search))).toEqual({
    source: 'competition-entries',
    mimeType: 'image/jpeg',
    startId: '21',
    competitionId: '1',
    backTo: '/en/community?tab=competition',
  })
})

test("one's own entries are those of whoever is signed in", async () => {
  const mine = ({ init }: { init: RequestInit }) => [
    { id: 1, title: `Work of ${new Headers(init.headers).get('authorization')}` },
  ]
  open({ 'GET /competitions/1/entries/my': mine, 'GET /competitions/my/entries': [] })
  await screen.findByRole('heading', { name: /Competition 1/ })
  fireEvent.click(screen.getByRole('tab', { name: 'My Entries' }))
  expect(screen.getByText('No participation records')).toBeTruthy()

  act(() => useUserStore.getState().setAuth({ id: 5 }, 'Ann'))
  await screen.findByRole('button', { name: 'Work of Bearer Ann' })
  act(() => useUserStore.getState().setAuth({ id: 6 }, 'Bo'))
  expect(screen.queryByRole('button', { name: 'Work of Bearer Ann' })).toBeNull()
  await screen.findByRole('button', { name: 'Work of Bearer Bo' })
})

test('guests who want to join are asked to sign in; nobody joins what has ended', async () => {
  const { router, unmount } = open({})
  fireEvent.click(await screen.findByRole('button', { name: 'Join Now' }))
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)
  expect(router.state.location.pathname).toBe('/en/community')
  unmount()

  open({ 'GET /competitions': [{ ...competitions(1, 1)[0], status: 'ended' }] })
  const button = await screen.findByRole<HTMLButtonElement>('button', { name: 'Competition Ended' })
  expect(button.disabled).toBe(true)
})
