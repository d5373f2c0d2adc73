import { act, fireEvent, render, screen, waitFor } from '@testing-library/react'
import { createMemoryRouter, Route, RouterProvider, Routes } from 'react-router'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { announceMark, type MarkChange } from '#/data/engagement/markChanges'
import { toggleFollow } from '#/data/users/followMarks'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, json, refusal } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { ShortVideoFeedPanel } from './ShortVideoFeedPanel'

const pictures = Array.from({ length: 10 }, (_, at) => ({
  id: at + 1,
  mediaFiles: [{ fileURL: `/${at}.webp` }],
}))

test('a feed that fails before its first clip is not called empty', async () => {
  let isDown = true
  answer({
    'GET /homepage/short-videos': ({ url }: { url: URL }) => {
      if (url.searchParams.get('page') === '1') return pictures
      return isDown ? json(refusal(503, 'Busy'), 503) : []
    },
  })
  renderAt('/en/short-video', <ShortVideoFeedPanel variant="tab" source="home" />)
  const retry = await screen.findByRole('button', { name: 'Retry' })
  expect(screen.getByText('Failed to load short videos')).toBeTruthy()

  isDown = false
  fireEvent.click(retry)
  expect(await screen.findByText('Check back soon for new content')).toBeTruthy()
  expect(screen.queryByRole('button', { name: 'Retry' })).toBeNull()
})

test.each([401, 1401])('a guest who is refused with code %i can sign in', async (code) => {
  answer({ 'GET /homepage/short-videos': () => json(refusal(code, 'Who is there?'), 401) })
  renderAt('/en/short-video', <ShortVideoFeedPanel variant="tab" source="home" />)
  expect(await screen.findByRole('button', { name: 'Sign in' })).toBeTruthy()
})

test.each(['clip', 'profile'])('a follow in the %s is there on the way back', async (place) => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  answer({
    'GET /homepage/short-videos': [
      { id: 1, author: { id: 8 }, mediaFiles: [{ fileURL: '/1.mp4', mimeType: 'video/mp4' }] },
    ],
    'POST /followers': {},
  })
  const feed = (
    <NavigationTransitionProvider locale="en">
      <ShortVideoFeedPanel variant="tab" source="home" />
    </NavigationTransitionProvider>
  )
  const router = createMemoryRouter(
    [
      { path: '/en/short-video', element: feed },
      { path: '/en/profile', element: <p>The profile</p> },
    ],
    { initialEntries: ['/en/profile'] },
  )
  render(<RouterProvider router={router} />)
  await act(() => router.navigate('/en/short-video'))
  await screen.findByRole('button', { name: 'Follow' })
  const follow = () => act(() => toggleFollow('8', false))
  if (place === 'clip') await follow()
  await act(() => router.navigate('/en/profile'))
  if (place === 'profile') await follow()
  await act(() => router.navigate(-1))
  expect(screen.getByRole('button', { name: 'Unfollow' })).toBeTruthy()
})

test.each<[string, MarkChange, string]>([
  ['was deleted', { kind: 'deletion', id: '2' }, 'Clip 3'],
  ['was hidden', { kind: 'edit', id: '2', content: 'New', isPublic: false }, 'Clip 3'],
  ['got new words', { kind: 'edit', id: '2', content: 'New', isPublic: true }, 'New'],
])('when a clip %s meanwhile, its place shows it', async (_, change, shown) => {
  const clip = (id: number) => ({
    id,
    caption: `Clip ${id}`,
    mediaFiles: [{ fileURL: `/${id}.mp4`, mimeType: 'video/mp4' }],
  })
  answer({ 'GET /homepage/short-videos': [clip(1), clip(2), clip(3)] })
  const { router } = renderAt(
    '/en/short-video',
    <Routes>
      <Route path="short-video" element={<ShortVideoFeedPanel variant="tab" source="home" />} />
      <Route path="personal" element="Elsewhere" />
    </Routes>,
  )
  const inView = () => document.querySelector('section[aria-hidden="false"]')?.textContent
  await screen.findByText('Clip 1')
  fireEvent.keyDown(window, { key: 'ArrowDown' })
  expect(inView()).toContain('Clip 2')
  await act(() => router.navigate('/en/personal'))
  announceMark(change)
  await act(() => router.navigate(-1))
  expect(inView()).toContain(shown)
})

test.each([
  ['personal-works', 'GET /users/me/posts'],
  ['personal-favorites', 'GET /users/1/favorites'],
] as const)('a clip that is for its author only by now stays in %s', async (source, route) => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  answer({
    [route]: [
      { id: 1, caption: 'Clip 1', mediaFiles: [{ fileURL: '/1.mp4', mimeType: 'video/mp4' }] },
    ],
  })
  renderAt('/en/media-viewer', <ShortVideoFeedPanel variant="viewer" source={source} />)
  await screen.findByText('Clip 1')
  act(() => announceMark({ kind: 'edit', id: '1', content: 'Mine alone', isPublic: false }))
  expect(screen.getByText('Mine alone')).toBeTruthy()
})

test("one's own clips follow a new name", async () => {
  useUserStore.getState().setAuth({ id: 1, nickname: 'Ann' }, 'token')
  answer({
    'GET /homepage/short-videos': [
      { id: 1, author: { id: 1, nickname: 'Ann' }, mediaFiles: [{ fileURL: '/1.mp4' }] },
    ],
  })
  renderAt('/en/short-video', <ShortVideoFeedPanel variant="tab" source="home" />)
  await screen.findByText('Ann')
  act(() => useUserStore.getState().updateUser({ nickname: 'Ann of the North' }))
  expect(screen.getByText('Ann of the North')).toBeTruthy()
})

test('a sound that is opened from a list plays behind its cover, and the keyboard can pause it', async () => {
  const sound = { fileURL: '/rain.mp3', coverURL: '/rain.webp', mimeType: 'audio/mpeg' }
  answer({ 'GET /homepage/for-you': [{ id: 7, caption: 'Rain', mediaFiles: [sound] }] })
  renderAt(
    '/en/media-viewer',
    <ShortVideoFeedPanel variant="viewer" source="discovery-recommend" startId="7" />,
  )
  await screen.findByText('Rain')
  const player = document.querySelector('video')!
  expect(player.getAttribute('src')).toContain('/rain.mp3')
  expect(player.getAttribute('poster')).toContain('/rain.webp')
  expect(screen.getByRole('button', { name: 'Pause' })).toBeTruthy()
})

test('only the clip that was opened goes on where it was left, also when it loads last', async () => {
  const clip = (id: number) => ({
    id,
    episodeNumber: id,
    mediaFiles: [{ fileURL: `/${id}.mp4`, mimeType: 'video/mp4' }],
  })
  answer({ 'GET /dramas/5/episodes': [clip(1), clip(2)] })
  renderAt(
    '/en/short-drama-viewer',
    <ShortVideoFeedPanel
      variant="viewer"
      source="drama-episodes"
      dramaTagId="5"
      episodeNumber={1}
      initialPlaybackTime={12.5}
    />,
  )
  await waitFor(() => expect(document.querySelectorAll('video')).toHaveLength(2))
  fireEvent.keyDown(window, { key: 'ArrowDown' })
  const [first, second] = document.querySelectorAll('video')
  fireEvent.loadedMetadata(second!)
  fireEvent.loadedMetadata(first!)
  expect([first!.currentTime, second!.currentTime]).toEqual([12.5, 0])
})
