import { act, fireEvent, screen, within } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { toggleFollow } from '#/data/users/followMarks'
import {
  consumeCommunityProfileHandoff,
  saveCommunityProfileHandoff,
  setActiveCommunityTab,
} from '#/navigation/handoff/communityProfileHandoff'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, json, refusal } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import CommunityDiscoverTab from './CommunityDiscoverTab'

type Routes = Parameters<typeof answer>[0]

const post = (place: number) => ({
  id: `${place}`,
  caption: `Post ${place}`,
  author: { id: '9', nickname: 'Ann', isFollowing: false },
  likesCount: 4,
})
const page = (from: number, count: number) =>
  Array.from({ length: count }, (_, place) => post(from + place))

function open(routes: Routes, initialHandoff?: unknown) {
  const view = fakeIntersections()
  const backend = answer({ 'GET /background-images': [], ...routes })
  const tab = (
    <NavigationTransitionProvider locale="en">
      <CommunityDiscoverTab locale="en" onTabChange={() => {}} initialHandoff={initialHandoff} />
    </NavigationTransitionProvider>
  )
  const asked = (path: string) =>
    backend.mock.calls.filter(([url]) => String(url).includes(path)).length
  return { ...renderAt('/en/community', tab), view, asked }
}

/** What leaving the page would keep. */
function leave() {
  setActiveCommunityTab('discover')
  saveCommunityProfileHandoff('en')
  return consumeCommunityProfileHandoff('en')?.payload
}

const card = (text: string) => screen.getByText(text).closest('article')!

beforeEach(() => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  useUIStore.getState().hideLoginModal()
})

test('pages follow each other without repeats and are told as seen; coming back asks for nothing', async () => {
  const pages = [page(1, 7), page(7, 3)]
  const { view, asked, container, unmount } = open({
    'GET /homepage/for-you': ({ url }: { url: URL }) =>
      pages[Number(url.searchParams.get('page')) - 1],
  })
  await screen.findByText('Post 7')
  const end = container.querySelector('article')!.parentElement!.parentElement!.nextElementSibling!
  await view.show(end)
  await screen.findByText('Post 9')
  expect(screen.getAllByRole('article')).toHaveLength(9)
  expect(screen.getByText('No more content')).toBeTruthy()
  expect(asked('/viewed')).toBe(10)

  const left = leave()
  unmount()
  const again = open({}, JSON.parse(JSON.stringify(left)))
  expect(screen.getAllByRole('article')).toHaveLength(9)
  expect(again.asked('/homepage')).toBe(0)
})

test('a first page that failed is asked for again on the way back', async () => {
  const { unmount } = open({ 'GET /homepage/for-you': () => json(refusal(503, 'Down'), 503) })
  await screen.findByText('Down')
  const left = leave()
  unmount()
  open({ 'GET /homepage/for-you': page(1, 1) }, left)
  expect(await screen.findByText('Post 1')).toBeTruthy()
})

test('a follow waits for the server, then shows on all posts of that person and stays', async () => {
  let refused = true
  open({
    'GET /homepage/for-you': page(1, 2),
    'POST /followers': () => (refused ? json(refusal(409, 'Not them'), 409) : {}),
  })
  await screen.findByText('Post 1')
  const follow = () => within(card('Post 1')).getByRole('button', { name: /Ann$/ })
  fireEvent.click(follow())
  expect(follow().textContent).toBe('Follow')
  expect(await screen.findByText('Not them')).toBeTruthy()
  expect(follow().textContent).toBe('Follow')

  refused = false
  fireEvent.click(follow())
  expect(await screen.findAllByRole('button', { name: 'Following Ann' })).toHaveLength(2)
  expect(leave()).toMatchObject({ feedItems: [{ author: { isFollowing: true } }, {}] })
})

test('a like shows at once and is taken back when refused; a guest is asked to sign in', async () => {
  let refuse = () => {}
  const wait = new Promise<void>((done) => (refuse = done))
  const { asked } = open({
    'GET /homepage/for-you': page(1, 1),
    'POST /posts/1/like': () => wait.then(() => json(refusal(409, 'No'), 409)),
  })
  await screen.findByText('Post 1')
  fireEvent.click(screen.getByRole('button', { name: 'Likes 4' }))
  fireEvent.click(screen.getByRole('button', { name: 'Likes 5', pressed: true }))
  await act(async () => refuse())
  expect(await screen.findByRole('button', { name: 'Likes 4', pressed: false })).toBeTruthy()
  expect(asked('/like')).toBe(1)

  act(() => useUserStore.getState().clearAuth())
  fireEvent.click(screen.getByRole('button', { name: 'Likes 4' }))
  expect(useUIStore.getState().isLoginModalOpen).toBe(true)
  expect(asked('/like')).toBe(1)
})

test.each(['before', 'after'])(
  'a heart that is refused %s the return, and a follow on the profile, are right in the feed',
  async (when) => {
    let refuse = () => {}
    const wait = new Promise<void>((done) => (refuse = done))
    const routes = {
      'GET /homepage/for-you': page(1, 2),
      'POST /posts/1/like': () => wait.then(() => json(refusal(409, 'No'), 409)),
      'POST /followers': {},
    }
    const { unmount } = open(routes)
    await screen.findByText('Post 1')
    fireEvent.click(within(card('Post 1')).getByRole('button', { name: 'Likes 4' }))
    const left = leave()
    unmount()
    await toggleFollow('9', false)
    if (when === 'before') await act(async () => refuse())
    open(routes, left)
    if (when === 'after') await act(async () => refuse())
    const heart = within(card('Post 1')).getByRole('button', { name: /^Likes/ })
    expect([heart.getAttribute('aria-pressed'), heart.textContent]).toEqual(['false', '4'])
    expect(screen.getAllByRole('button', { name: 'Following Ann' })).toHaveLength(2)
  },
)

test('a record that lacks nearly everything is still a post', async () => {
  open({
    'GET /background-images': [null],
    'GET /tags/hot': [null],
    'GET /posts/top-weekly': [null],
    'GET /homepage/for-you': [
      null,
      { id: 1, userID: 5, author: null, tags: null, mediaFiles: [null], createdAt: 'soon' },
      { id: 2, author: { id: 1, nickname: ' ' }, tags: ['sea', { name: 'sky' }] },
    ],
  })
  const [stranger, own] = await screen.findAllByRole('article')
  expect(stranger!.textContent).toContain('Published —')
  expect(within(stranger!).getByRole('button', { name: 'Follow —' })).toBeTruthy()
  expect(own!.textContent).toContain('#sea#sky')
  expect(within(own!).queryByRole('button', { name: /Follow/ })).toBeNull()
})
