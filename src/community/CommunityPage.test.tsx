import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { Route, Routes } from 'react-router'
import { beforeEach, expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { announceMark } from '#/data/engagement/markChanges'
import {
  consumeCommunityProfileHandoff,
  peekCommunityProfileHandoff,
  registerCommunityTabCapture,
  saveCommunityProfileHandoff,
  setActiveCommunityTab,
} from '#/navigation/handoff/communityProfileHandoff'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import CommunityPage from './CommunityPage'

const open = (address: string) =>
  renderAt(
    address,
    <NavigationTransitionProvider locale="en">
      <Routes>
        <Route path="community" element={<CommunityPage />} />
        <Route path="*" element={null} />
      </Routes>
    </NavigationTransitionProvider>,
  )
const shown = () => screen.getByRole('tab', { selected: true }).textContent

beforeEach(() => {
  fakeIntersections()
  useUserStore.getState().clearAuth()
  consumeCommunityProfileHandoff('en')
})

test.each([
  ['', 'Discover'],
  ['?tab=unknown', 'Discover'],
  ['?tab=creator', 'Creator'],
])('the address %s opens %s', (query, tab) => {
  answer({})
  open(`/en/community${query}`)
  expect(shown()).toBe(tab)
})

/** As a visit to somebody's profile leaves it. */
function leaveFrom(tab: string) {
  setActiveCommunityTab(tab)
  const forget = registerCommunityTabCapture(tab, () => ({}))
  saveCommunityProfileHandoff('en')
  forget()
}

test('the page opens where it was left, once; then the address has its say', async () => {
  answer({})
  leaveFrom('dynamic')

  const { router, unmount } = open('/en/community?foo=1&tab=topic')
  expect(shown()).toBe('Dynamic')
  expect(router.state.location.search).toBe('?foo=1&tab=topic')
  // The address names this tab already.
  fireEvent.click(screen.getByRole('tab', { name: 'Topic' }))
  expect(shown()).toBe('Topic')
  await act(() => router.navigate('/en/community?tab=creator'))
  expect(shown()).toBe('Creator')

  unmount()
  open('/en/community?tab=topic')
  expect(shown()).toBe('Topic')
})

test.each([
  ['', 'Dynamic'],
  ['?tab=topic', 'Topic'],
])('a link with "%s" after a visit from the dynamic tab opens %s', async (query, tab) => {
  answer({})
  leaveFrom('dynamic')
  const { router } = open('/en/personal/user')
  await act(() => router.navigate(`/en/community${query}`))
  expect(shown()).toBe(tab)
})

test('the page keeps nothing of somebody who has logged out there', async () => {
  answer({ 'GET /feed/plaza': [{ id: 1, content: 'Post 1' }] })
  const { setAuth, clearAuth } = useUserStore.getState()
  setAuth({ id: 7 }, 'token')
  const { router } = open('/en/community?tab=dynamic')
  await screen.findByText('Post 1')
  await act(async () => {
    clearAuth()
    await router.navigate('/en/creation')
  })
  expect(peekCommunityProfileHandoff('en')).toBeNull()
})

test.each([
  ['topic', 'likes as they were', '42'],
  ['dynamic', 'a new comment', '47'],
])(
  'what was deleted meanwhile is gone on the way back to %s, which shows %s',
  async (tab, _, figure) => {
    const posts = [1, 2].map((id) => ({ id, content: `Post ${id}`, likesCount: 40 + id }))
    answer({
      'GET /tags/hot': [{ id: 5, name: 'rain' }],
      'GET /tags/5/posts': posts,
      'GET /feed/plaza': posts,
    })
    const { router } = open(`/en/community?tab=${tab}`)
    await screen.findByText('Post 1')
    const figures = () => screen.queryAllByText(/^4\d$/).map(({ textContent }) => textContent)
    await act(() => router.navigate('/en/creation'))
    announceMark({ kind: 'like', id: '2', isOn: true, count: 43 })
    announceMark({ kind: 'comment', id: '2', count: 47 })
    announceMark({ kind: 'deletion', id: '1' })
    await act(() => router.navigate(-1))
    await screen.findByText('Post 2')
    await waitFor(() => expect(screen.queryByText('Post 1')).toBeNull())
    expect(figures()).toEqual([figure])
  },
)

test.each(['discover', 'topic', 'dynamic'])(
  "on the way back to %s one's own posts are as one has changed them meanwhile",
  async (tab) => {
    const me = { id: 9, nickname: 'Neo' }
    const posts = [1, 2].map((id) => ({ id, content: `Post ${id}`, author: me }))
    answer({
      'GET /homepage/for-you': posts,
      'GET /tags/hot': [{ id: 5, name: 'rain' }],
      'GET /tags/5/posts': posts,
      'GET /feed/plaza': posts,
    })
    useUserStore.getState().setAuth(me, 'token')
    const { router } = open(`/en/community?tab=${tab}`)
    await screen.findByText('Post 1')
    expect(screen.getAllByText('Neo')).toHaveLength(2)
    await act(() => router.navigate('/en/creation'))
    announceMark({ kind: 'edit', id: '1', content: 'Not for you', isPublic: false })
    announceMark({ kind: 'edit', id: '2', content: 'Better words', isPublic: true })
    useUserStore.getState().updateUser({ nickname: 'Trinity' })
    await act(() => router.navigate(-1))
    await screen.findByText('Better words')
    expect(screen.getAllByText('Trinity')).toHaveLength(1)
    expect(screen.queryByText(/Neo|Post|Not for you/)).toBeNull()
  },
)
