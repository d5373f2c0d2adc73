import { act, fireEvent, screen, within } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { useAdStore } from '#/data/ads/useAdStore'
import { announceMark } from '#/data/engagement/markChanges'
import { usePostEngagementStore } from '#/data/engagement/usePostEngagementStore'
import { answer, json, refusal } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import MediaViewerPage from './MediaViewerPage'

const post = {
  id: 12,
  caption: 'Dunes\nDay 41',
  user: { id: 3, nickname: 'Ravi' },
  generation: { aiTool: { id: 7 } },
  mediaFiles: [
    { id: 1, fileURL: '/a.webp' },
    { id: 2, fileURL: '/b.mp4' },
    { id: 3, fileURL: '/c', mimeType: 'image/png' },
  ],
  likesCount: 1500,
  commentsCount: 0,
}

function open(query: string, { signedIn = true, routes = {} } = {}) {
  fakeIntersections()
  if (signedIn) useUserStore.getState().setAuth({ id: 1 }, 'token')
  else useUserStore.getState().clearAuth()
  const backend = answer({
    'GET /posts/12': post,
    'GET /posts/12/comments': [],
    'GET /gallery/9': { id: 9, mediaMetadata: [{ fileURL: '/w.webp' }], prompt: 'Green hills' },
    'GET /gallery/9/comments': [],
    'GET /gallery/9/favorite': { isFavorited: true, favoritesCount: 4 },
    'POST /gallery/9/viewed': null,
    ...routes,
  })
  return { ...renderAt(`/en/media-viewer?${query}`, <MediaViewerPage />), backend }
}
const requests = ({ backend }: ReturnType<typeof open>) =>
  backend.mock.calls.map(([to, { method = 'GET' } = {}]) => `${method} ${String(to)}`)

beforeEach(() => {
  useUIStore.setState({ isLoginModalOpen: false, isLoginPromptDrawerOpen: false })
  usePostEngagementStore.setState({ patches: {} })
})

test('a post shows its pictures only, with its words, its author and its tool', async () => {
  const before = useAdStore.getState().imageViewCount
  const { router } = open('source=plaza-feed&mimeType=image%2Fpng&startId=12')
  expect(await screen.findByRole('heading', { name: 'Dunes' })).toBeTruthy()
  expect([...document.querySelectorAll('article img[src*="/a.webp"], img[src$="/c"]')].length).toBe(
    2,
  )
  expect(screen.getByText('1/2')).toBeTruthy()
  expect(screen.getByRole('button', { name: /Ravi/ })).toBeTruthy()
  expect(screen.getByRole('button', { name: /Likes/ }).textContent).toMatch(/1\.5k$/)
  expect(useAdStore.getState().imageViewCount).toBe(before + 1)
  fireEvent.click(screen.getByRole('button', { name: 'Try This' }))
  expect(router.state.location.search).toBe('?id=7')
})

test('a post that its author edits meanwhile shows the new words', async () => {
  open('source=plaza-feed&mimeType=image&startId=12')
  await screen.findByRole('heading', { name: 'Dunes' })
  act(() => announceMark({ kind: 'edit', id: '12', content: 'Rain\nDay 42', isPublic: true }))
  expect(screen.getByRole('heading', { name: 'Rain' })).toBeTruthy()
  expect(screen.getByText('Day 42')).toBeTruthy()
})

test('a like that is refused is taken back here and on the cards of lists', async () => {
  const page = open('source=plaza-feed&mimeType=image&startId=12', {
    routes: { 'POST /posts/12/like': () => json(refusal(500, 'No'), 500) },
  })
  const like = await screen.findByRole('button', { name: /Likes/ })
  fireEvent.click(like)
  expect(like.getAttribute('aria-pressed')).toBe('true')
  expect(usePostEngagementStore.getState().patches['12']).toMatchObject({ likesCount: 1501 })
  await act(async () => {})
  expect(like.getAttribute('aria-pressed')).toBe('false')
  expect(usePostEngagementStore.getState().patches['12']).toMatchObject({ likesCount: 1500 })
  expect(requests(page).filter((call) => call.includes('/like'))).toHaveLength(1)
})

test('whoever signs in sees a like of their own, not that of the one before', async () => {
  let isLiked = true
  open('source=plaza-feed&mimeType=image&startId=12', {
    routes: { 'GET /posts/12': () => json({ success: true, data: { ...post, isLiked } }) },
  })
  const pressed = async () =>
    (await screen.findByRole('button', { name: /Likes/ })).getAttribute('aria-pressed')
  expect(await pressed()).toBe('true')
  isLiked = false
  await act(async () => useUserStore.getState().setAuth({ id: 2 }, 'another'))
  expect(await pressed()).toBe('false')
})

test.each([
  ['post', 'source=plaza-feed&mimeType=image&startId=12', /Likes/],
  ['work', 'source=works-wall&mimeType=image&startId=9', /Favorites/],
])('a heart given to a %s right after signing in stays on a slow line', async (_, query, name) => {
  let isSlow = false
  let isOn = false
  const waiting: (() => void)[] = []
  /** As the server knows it when it is asked. */
  const slowly = (read: () => object) => () => {
    const record = read()
    return isSlow ? new Promise((resolve) => waiting.push(() => resolve(record))) : record
  }
  const turnOn = () => {
    isOn = true
  }
  open(query, {
    signedIn: false,
    routes: {
      'GET /posts/12': slowly(() => ({ ...post, isLiked: isOn })),
      'POST /posts/12/like': turnOn,
      'GET /gallery/9': slowly(() => ({ id: 9, mediaMetadata: [{ fileURL: '/w.webp' }] })),
      'GET /gallery/9/favorite': slowly(() => ({ isFavorited: isOn })),
      'POST /gallery/9/favorite': turnOn,
    },
  })
  const heart = await screen.findByRole('button', { name })
  isSlow = true
  await act(async () => useUserStore.getState().setAuth({ id: 1 }, 'token'))
  await act(async () => fireEvent.click(heart))
  expect(isOn).toBe(true)
  while (waiting.length) {
    await act(async () => waiting.shift()!())
    expect(heart.getAttribute('aria-pressed')).toBe('true')
  }
})

test('guests are asked to sign in: by the dialog for a post, by the drawer for a work', async () => {
  const first = open('source=plaza-feed&mimeType=image&startId=12', { signedIn: false })
  fireEvent.click(await screen.findByRole('button', { name: 'Follow' }))
  expect(useUIStore.getState().isLoginModalOpen).toBe(true)
  first.unmount()

  const page = open('source=works-wall&mimeType=image&startId=9', { signedIn: false })
  fireEvent.click(await screen.findByRole('button', { name: /Likes/ }))
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)
  expect(requests(page).filter((call) => /POST|favorite/.test(call))).toEqual([])
})

test('a work is marked as seen and learns whether it is a favourite; its link opens it anywhere', async () => {
  const writeText = vi.spyOn(navigator.clipboard, 'writeText').mockResolvedValue()
  const page = open('source=works-wall&mimeType=image&startId=9')
  const favorite = await screen.findByRole('button', { name: /Favorites/ })
  await act(async () => {})
  expect([favorite.getAttribute('aria-pressed'), favorite.textContent]).toEqual([
    'true',
    expect.stringMatching(/4$/),
  ])
  expect(requests(page)).toContain('POST /api/gallery/9/viewed')
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Share' })))
  const { origin } = window.location
  expect(writeText).toHaveBeenCalledWith(
    `${origin}/en/media-viewer?source=works-wall&mimeType=image&startId=9` +
      `&imageUrl=${encodeURIComponent(`${origin}/w.webp`)}&backTo=%2Fen%2Fworks-wall`,
  )
})

test.each([
  ['source=search-results-video', '/en/community/search'],
  ['source=personal-works', '/en/personal'],
  ['source=user-public-works', '/en/community'],
  ['source=home&backTo=%2Fen%2Fcommunity%2Fsearch%3Fq%3Da%2526b', '/en/community/search?q=a%26b'],
  ['source=works-wall&backTo=https%3A%2F%2Felsewhere.example%2F', '/en/works-wall'],
])('clips opened with %s lead back to %s', async (query, target) => {
  const { router } = open(query)
  const dialog = within(screen.getByRole('dialog', { name: 'Media viewer' }))
  await act(async () => fireEvent.click(dialog.getByRole('button', { name: 'back' })))
  const { pathname, search } = router.state.location
  expect(pathname + search).toBe(target)
})
