/*
 * Renders the wall in a router with a made-up backend and follows a visitor through filters,
 * likes, the opened picture and the way back from a tool. Most checks look both at what is on the
 * page and at how many requests were sent, since a kept list must not be asked for again. Answers
 * that have to come late are promises that the test settles itself, which leaves time to look at
 * the page in between.
 */
import { act, fireEvent, render, screen, within } from '@testing-library/react'
import { createMemoryRouter, RouterProvider } from 'react-router'
import { expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer, json, refusal } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import WorksWallPage from './WorksWallPage'

const wall = (
  <NavigationTransitionProvider locale="en">
    <WorksWallPage />
  </NavigationTransitionProvider>
)

/**
 * The id is part of the title, by which the tests find a card; `more` replaces single fields.
 */
const work = (id: number, more: object = {}) => ({
  id,
  contentType: 'image',
  toolID: 5,
  generationID: 9,
  toolDisplayName: { en: `Work ${id}` },
  mediaMetadata: [{ fileURL: `/media/${id}.webp` }],
  likesCount: 0,
  ...more,
})

/**
 * Only images have works here, so another type gives an empty wall. `routes` comes last and can
 * replace an answer given here.
 */
function open(address = '/en/works-wall?type=image', { signedIn = true, routes = {} } = {}) {
  fakeIntersections()
  if (signedIn) useUserStore.getState().setAuth({ id: 1 }, 'token')
  else useUserStore.getState().clearAuth()
  const backend = answer({
    'GET /gallery': ({ url }: { url: URL }) =>
      url.searchParams.get('contentType') === 'image' ? [work(1), work(2)] : [],
    'GET /gallery/1': work(1, { prompt: 'Green hills', isFavorited: false }),
    'GET /gallery/1/comments': [],
    'POST /gallery/1/viewed': null,
    ...routes,
  })
  return { ...renderAt(address, wall), backend }
}

/**
 * Counts the requests whose address contains `path`. "/gallery?" with its question mark counts the
 * lists alone, without the details such as "/gallery/1".
 */
const asked = ({ backend }: ReturnType<typeof open>, path: string) =>
  backend.mock.calls.filter(([address]) => String(address).includes(path)).length
/**
 * The buttons have the same names on every card, so searches have to stay within the article
 * around one title.
 */
const card = async (name: string) =>
  within((await screen.findByRole('heading', { name })).closest('article')!)

// An unknown value is replaced where it stands, a missing one is added at the end, and parameters
// that the wall does not know stay.
test.each([
  ['?type=banana&sort=new&x=1', '?type=video&sort=hot&x=1'],
  ['?x=1', '?x=1&type=video&sort=hot'],
  ['?sort=latest&type=image', '?sort=latest&type=image'],
])('the address %s becomes %s', async (given, written) => {
  const { router, backend } = open(`/en/works-wall${given}`)
  await act(async () => {})
  expect(router.state.location.search).toBe(written)
  // The first request is the one checked: it has to carry the corrected filter already, not the
  // one from the address as given. The base is there only so that a relative address can be
  // parsed.
  const [query] = backend.mock.calls.map(([to]) => new URL(String(to), 'http://a').searchParams)
  const shown = new URLSearchParams(written)
  expect([query!.get('contentType'), query!.get('sort'), query!.get('size')]).toEqual([
    shown.get('type'),
    shown.get('sort'),
    '10',
  ])
})

test('another filter shows its own works and is no step to go back', async () => {
  const { router } = open()
  await card('Work 1')
  fireEvent.click(screen.getByRole('button', { name: 'Video' }))
  expect(await screen.findByText('No data')).toBeTruthy()
  expect([router.state.location.search, router.state.historyAction]).toEqual([
    '?type=video&sort=hot',
    'REPLACE',
  ])
})

test('a like shows at once, is sent once, and a refusal brings back the old count', async () => {
  // The answer waits until `refuse` is called, so the count can be read while the like is still on
  // its way.
  let refuse = () => {}
  const refused = new Promise<Response>((done) => {
    refuse = () => done(json(refusal(409, 'Not today'), 409))
  })
  const page = open(undefined, { routes: { 'POST /gallery/1/like': () => refused } })
  const like = (await card('Work 1')).getByRole('button', { name: 'like' })
  expect(like.textContent).toBe('0')
  fireEvent.click(like)
  // The second click comes before the answer: it must neither take the like back nor send another,
  // so the count stays at 1.
  fireEvent.click(like)
  expect([like.textContent, like.getAttribute('aria-pressed')]).toEqual(['1', 'true'])
  await act(async () => refuse())
  expect(await screen.findByText('Not today')).toBeTruthy()
  expect([like.textContent, asked(page, '/like')]).toEqual(['0', 1])
})

test('a guest is asked to sign in', async () => {
  const page = open(undefined, { signedIn: false })
  fireEvent.click((await card('Work 1')).getByRole('button', { name: 'like' }))
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)
  expect(asked(page, '/like')).toBe(0)
  // The store is shared between tests, so the drawer must not stay open for the next one.
  act(() => useUIStore.getState().hideLoginPromptDrawer())
})

test('a picture opens over the wall, which follows its likes and is there on the way back', async () => {
  const page = open(undefined, {
    routes: {
      'POST /gallery/1/like': null,
      'POST /gallery/1/favorite': { favoritesCount: 7 },
    },
  })
  fireEvent.click((await card('Work 1')).getByRole('button', { name: 'Work 1' }))
  const detail = within(await screen.findByRole('dialog'))
  expect(await detail.findByText('Green hills')).toBeTruthy()
  await act(async () => fireEvent.click(detail.getByRole('button', { name: /Likes/ })))
  await act(async () => fireEvent.click(detail.getByRole('button', { name: /Favorites/ })))
  // The 7 can only come from the answer, as the work was given no count of favorites.
  expect(detail.getByRole('button', { name: /Favorites/ }).textContent).toMatch(/7$/)
  expect(asked(page, '/gallery/1/viewed')).toBe(1)

  // Also for somebody who came here by a link, with no step to go back.
  fireEvent.click(detail.getByRole('button', { name: 'Back' }))
  expect(screen.queryByRole('dialog')).toBeNull()
  // The like was given in the dialog, yet the card shows it, and the check below finds still one
  // request for the list: the wall took the change over without reading anew.
  expect((await card('Work 1')).getByRole('button', { name: 'like' }).textContent).toBe('1')
  expect([page.router.state.location.pathname, asked(page, '/gallery?')]).toEqual([
    '/en/works-wall',
    1,
  ])
})

test('the phone closes the picture with its back button', async () => {
  open()
  fireEvent.click((await card('Work 1')).getByRole('button', { name: 'Work 1' }))
  await screen.findByRole('dialog')
  // While a picture is open, the store holds the function that closes it; afterwards it has to be
  // null again.
  act(() => useUIStore.getState().closeInPageMediaViewer!())
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(useUIStore.getState().closeInPageMediaViewer).toBeNull()
})

// The like of work 2 is still unanswered when the visitor leaves for the tool. The refusal arrives
// there, with the wall no longer on the page, and has to be in the kept list on return: the count
// goes from 1 back to 0 with one list request in all.
test('who steps back from a tool finds the wall as it was, without a request', async () => {
  fakeIntersections()
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  let refuse = () => {}
  const wait = new Promise<void>((done) => (refuse = done))
  const backend = answer({
    'GET /gallery': [work(1), work(2)],
    'POST /gallery/2/like': () => wait.then(() => json(refusal(409, 'No'), 409)),
  })
  const lists = () =>
    backend.mock.calls.filter(([address]) => String(address).includes('/gallery?'))
  const router = createMemoryRouter(
    [
      { path: '/en/works-wall', element: wall },
      { path: '/en/creation/tools/ai-tool', element: <p>The tool</p> },
    ],
    { initialEntries: ['/en/works-wall?type=image&sort=latest'] },
  )
  render(<RouterProvider router={router} />)
  const heart = async () => (await card('Work 2')).getByRole('button', { name: 'like' })
  fireEvent.click(await heart())
  expect((await heart()).textContent).toBe('1')
  fireEvent.click((await card('Work 2')).getByRole('button', { name: 'Same' }))
  await screen.findByText('The tool')
  // The tool and the generation come from the fields of the work, 5 and 9.
  expect(router.state.location.search).toBe('?id=5&generationID=9')
  await act(async () => refuse())
  await act(() => router.navigate(-1))
  expect(screen.getByRole('heading', { name: 'Work 2' })).toBeTruthy()
  expect((await heart()).textContent).toBe('0')
  expect(lists()).toHaveLength(1)

  // A new visit reads the list anew.
  await act(() => router.navigate('/en/creation/tools/ai-tool'))
  // The address is the same, but this is a new entry in the history and not a step back, so the
  // kept list does not apply and a second request goes out.
  await act(() => router.navigate('/en/works-wall?type=image&sort=latest'))
  expect(lists()).toHaveLength(2)
})

// The dialog has to come back with the work that was in view on leaving, which need not be the one
// that was clicked.
test.each(['image', 'video'])(
  'a step back from a tool finds the %s that led there',
  async (type) => {
    fakeIntersections()
    useUserStore.getState().setAuth({ id: 1 }, 'token')
    // The prompts differ, so the text in the dialog tells which work is shown.
    const works = [1, 2, 3].map((id) => work(id, { contentType: type, prompt: `Hill ${id}` }))
    answer({ 'GET /gallery': works, 'GET /gallery/2': works[1] })
    const router = createMemoryRouter(
      [
        { path: '/en/works-wall', element: wall },
        { path: '/en/creation/tools/ai-tool', element: <p>The tool</p> },
      ],
      { initialEntries: [`/en/works-wall?type=${type}&sort=hot`] },
    )
    render(<RouterProvider router={router} />)
    // An image is opened directly at work 2. A video is opened at work 1 and moved on by the arrow
    // key, so coming back to the clicked one would fail.
    const name = type === 'image' ? 'Work 2' : 'Work 1'
    fireEvent.click((await card(name)).getByRole('button', { name }))
    await screen.findByText(type === 'image' ? 'Hill 2' : 'Hill 1')
    if (type === 'video') fireEvent.keyDown(window, { key: 'ArrowDown' })
    // Among videos, the one in view is the one that is not inert. Where nothing matches, as with
    // an image, the dialog itself is taken. It is a function because the elements are new after
    // the way back.
    const inView = () =>
      document.querySelector('[role="dialog"] [data-video-id]:not([inert])') ??
      screen.getByRole('dialog')
    expect(inView().textContent).toContain('Hill 2')
    fireEvent.click(within(inView() as HTMLElement).getByRole('button', { name: 'Try This' }))
    await screen.findByText('The tool')
    await act(() => router.navigate(-1))
    // The dialog opens again without a click, by the step back alone.
    await screen.findByRole('dialog')
    expect(inView().textContent).toContain('Hill 2')

    fireEvent.click(screen.getByRole('button', { name: /back/i }))
    expect(screen.queryByRole('dialog')).toBeNull()
  },
)
