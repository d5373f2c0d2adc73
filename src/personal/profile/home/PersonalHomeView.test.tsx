import { act, fireEvent, screen, within } from '@testing-library/react'
import { Route, Routes } from 'react-router'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { applyActivityStatus } from '#/data/activities/activityFlags'
import { announceMark } from '#/data/engagement/markChanges'
import { syncPostEngagementPatch } from '#/data/engagement/usePostEngagementStore'
import { toggleFollow } from '#/data/users/followMarks'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, envelope, json } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import { PersonalHomeView } from './PersonalHomeView'

const home = (
  <NavigationTransitionProvider locale="en">
    <PersonalHomeView />
  </NavigationTransitionProvider>
)
const draw = () => renderAt('/en/personal?tab=favorites', home)

test('a favourite let go of moves the next ones up, and none is left out', async () => {
  const { show } = fakeIntersections()
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  const pages: string[] = []
  answer({
    'GET /users/me/favorites/all': ({ url }: { url: URL }) => {
      const page = url.searchParams.get('page')!
      pages.push(page)
      const posts = Array.from({ length: 10 }, (_, place) => ({ id: `${page}${place}` }))
      return json(envelope(posts, { has_next: pages.length < 3 }))
    },
  })
  const { container } = draw()
  await screen.findAllByRole('article')
  act(() => syncPostEngagementPatch('10', { isFavorited: false }))
  const end = [...container.querySelectorAll('div')].find(({ className }) =>
    className.includes('sentinel'),
  )!
  await show(end)
  expect(pages.slice(0, 2)).toEqual(['1', '1'])
})

test('whom one follows elsewhere counts here as soon as the server knows', async () => {
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  let followingCount = 17
  let agree = () => {}
  answer({
    'GET /user-profiles/me': () => ({ userID: 7, followingCount }),
    'POST /followers': () =>
      new Promise((resolve) => {
        agree = () => resolve((followingCount = 18))
      }),
  })
  draw()
  await screen.findByText('17')
  await act(async () => void toggleFollow('9', false))
  agree()
  expect(await screen.findByText('18')).toBeTruthy()
})

test('a step back from a tool finds the kept clip that led there, with its like', async () => {
  fakeIntersections()
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  const mediaMetadata = [{ fileURL: '/1.mp4', mimeType: 'video/mp4' }]
  const gallery = { id: 1, toolID: 5, toolName: 'Hills', contentType: 'video', mediaMetadata }
  answer({
    'GET /users/me/favorites/all': [{ kind: 'gallery', gallery }],
    'POST /gallery/1/like': {},
  })
  const { router } = renderAt(
    '/en/personal?tab=favorites',
    <Routes>
      <Route path="personal" element={home} />
      <Route path="*" element="The tool" />
    </Routes>,
  )
  const card = await screen.findByRole('article')
  fireEvent.click(within(card).getAllByRole('button')[0]!)
  const like = () => screen.findByRole('button', { name: /^Likes/ })
  const heart = await like()
  await act(async () => fireEvent.click(heart))
  fireEvent.click(screen.getByRole('button', { name: 'Try This' }))
  await screen.findByText('The tool')
  await act(() => router.navigate(-1))
  expect((await like()).getAttribute('aria-pressed')).toBe('true')
})

test('whoever signs in at a list and is told of many follows has their figures read once more', async () => {
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  let reads = 0
  answer({ 'GET /user-profiles/me': () => ({ userID: 7, followingCount: (reads += 1) }) })
  draw()
  await screen.findByText('1')
  for (let id = 10; id < 26; id++) {
    await act(async () => announceMark({ kind: 'follow', id: `${id}`, isOn: true }))
  }
  expect(await screen.findByText('2')).toBeTruthy()
  expect(reads).toBe(2)
})

test('everything keeps its place when it turns out that nobody can be invited', async () => {
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  answer({})
  const { unmount } = draw()
  const waysBefore = (name: string) => {
    const way = screen.getByRole('button', { name })
    return [...way.parentElement!.children].indexOf(way)
  }
  expect(waysBefore('Settings')).toBe(5)
  await act(async () => applyActivityStatus({ signInEnabled: true, invitationEnabled: false }))
  expect(waysBefore('Settings')).toBe(5)
  expect(screen.queryByRole('button', { name: 'Share' })).toBeNull()
  // Only who comes again finds the others closed up.
  unmount()
  draw()
  expect(waysBefore('Settings')).toBe(4)
})
