import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { Route, Routes } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import CommunitySearchPage from './CommunitySearchPage'

/**
 * The smallest post that passes the page's own filter: an id, and a first file with an address.
 */
const picture = (id: number | string, caption: string) => ({
  id,
  caption,
  mediaFiles: [{ fileURL: `https://m.test/${id}.webp`, mimeType: 'image/webp' }],
})

/**
 * The key without an id is the one used while nobody is signed in; a missing entry is read as
 * null.
 */
const stored = () => JSON.parse(localStorage.getItem('community-search-history') ?? 'null')
const open = (query = '') => renderAt(`/en/community/search${query}`, <CommunitySearchPage />)
const field = () => screen.getByRole('textbox')

/**
 * The change has to come first: the form sends the text it holds in its state, not what the event
 * carries.
 */
function search(text: string) {
  fireEvent.change(field(), { target: { value: text } })
  fireEvent.submit(field())
}

beforeEach(() => {
  fakeIntersections()
  // React reads the form that is sent; the document of the tests cannot.
  vi.stubGlobal('FormData', class {})
  vi.stubGlobal(
    'ResizeObserver',
    class {
      observe() {}
      disconnect() {}
    },
  )
})

test('words are searched for as they are meant, kept in the address and on the device', async () => {
  // The 7 is not a word and has to be dropped on reading, while "dog" and "cat" stay.
  localStorage.setItem('community-search-history', JSON.stringify(['dog', 'cat', 7]))
  const asked: string[] = []
  answer({
    'GET /recommend': [picture(1, 'For everybody')],
    'GET /posts': ({ url }: { url: URL }) => {
      // A request without contentType is noted as "cat null", which is how the tab "recommend"
      // asks.
      asked.push(`${url.searchParams.get('keyword')} ${url.searchParams.get('contentType')}`)
      return [picture(2, 'A cat')]
    },
  })
  // A tab without words counts for nothing, so this address shows recommendations and not videos.
  const { router } = open('?tab=video')
  await screen.findByText('For everybody')

  search('  cat ')
  await screen.findByText('A cat')
  expect(router.state.location.search).toBe('?q=cat')
  // "cat" was stored already, so it moves to the front instead of standing there twice.
  expect(stored()).toEqual(['cat', 'dog'])

  fireEvent.click(screen.getByRole('tab', { name: 'Image' }))
  // The whole array is compared, so a needless second request for either tab would show up here.
  await waitFor(() => expect(asked).toEqual(['cat null', 'cat image']))
  expect(router.state.location.search).toBe('?q=cat&tab=image')

  // An empty search leads back to what there was before.
  search(' ')
  await screen.findByText('For everybody')
  expect(router.state.location.search).toBe('')
  fireEvent.click(screen.getByRole('button', { name: 'Delete cat' }))
  expect(stored()).toEqual(['dog'])
})

test.each([
  ['an earlier search', () => fireEvent.click(screen.getByRole('button', { name: 'cat' }))],
  ['another kind of results', () => fireEvent.click(screen.getByRole('tab', { name: 'Video' }))],
  ['the same words again', () => search(' cat ')],
])('after %s the field says what is shown', async (_, choose) => {
  answer({ 'GET /posts': [picture(1, 'A cat')] })
  open('?q=cat')
  await screen.findByText('A cat')
  // "dog" is typed but never sent, so the field and the results disagree until one of the choices
  // is made.
  fireEvent.change(field(), { target: { value: 'dog' } })
  choose()
  // The keyword stays "cat" in all three cases; it is the new key of the location that makes the
  // form take it over again.
  await waitFor(() => expect(field()).toHaveProperty('value', 'cat'))
})

test('nobody finds what another person has searched for, not even on the page that still shows it', async () => {
  const { setAuth, expireAuth } = useUserStore.getState()
  setAuth({ id: 7 }, 'token')
  answer({ 'GET /posts': [], 'GET /recommend': [] })
  open()
  search('secret')
  // Empty words bring back the page without results, where the history with its delete buttons can
  // be looked for.
  search(' ')
  const word = () => screen.queryByRole('button', { name: 'Delete secret' })
  expect(word()).not.toBeNull()
  // The page stays mounted throughout, so the history must be read anew at each change of person.
  // Person 7 gets the word back because it was stored under that id.
  for (const [change, isThere] of [
    [expireAuth, false],
    [() => setAuth({ id: 8 }, 'token'), false],
    [() => setAuth({ id: 7 }, 'token'), true],
    [expireAuth, false],
  ] as const) {
    act(change)
    expect(word() !== null).toBe(isThere)
  }
  // Being signed out must not leave a record under the guest's key, not even an empty one.
  expect(stored()).toBeNull()
})

test.each([
  ['the next person does not go on with the last search', 8, ''],
  ['who only had to sign in again does', 7, '?q=secret'],
])('%s', async (_, id, search) => {
  const { setAuth, expireAuth } = useUserStore.getState()
  setAuth({ id: 7 }, 'token')
  answer({ 'GET /posts': [], 'GET /recommend': [] })
  // The first visit only has to record that this entry of the tab's history was searched by person
  // 7.
  open('?q=secret').unmount()
  expireAuth()
  setAuth({ id }, 'token')
  const { router } = open('?q=secret')
  await waitFor(() => expect(router.state.location.search).toBe(search))
  // For 8 the words must not slip into a history of their own before the address is emptied; for 7
  // they are stored as usual.
  expect(JSON.stringify(localStorage).includes(`community-search-history:${id}`)).toBe(id === 7)
})

test.each([
  ['a logout', () => useUserStore.getState().clearAuth()],
  // The next one knows nothing of who was there.
  ['a page load', () => useUserStore.setState(useUserStore.getInitialState())],
])('after %s no step back leads to what the last person searched for', async (_, leave) => {
  const { setAuth } = useUserStore.getState()
  setAuth({ id: 7 }, 'token')
  answer({ 'GET /posts': [], 'GET /recommend': [] })
  const { router } = open('?q=first')
  // With the opening this makes three entries: "first", "second" and one without words. Both
  // searches are recorded for person 7.
  await act(() => router.navigate('/en/community/search?q=second'))
  await act(() => router.navigate('/en/community/search'))
  act(leave)
  act(() => setAuth({ id: 8 }, 'token'))
  // Two steps back reach "second" and then "first"; each is replaced by the address without words
  // as soon as it is shown.
  for (let step = 0; step < 2; step++) {
    await act(() => router.navigate(-1))
    await waitFor(() => expect(router.state.location.search).toBe(''))
  }
  expect(localStorage.getItem('community-search-history:8')).toBeNull()
})

test('after a logout the same words can be searched for', async () => {
  const { setAuth, clearAuth } = useUserStore.getState()
  setAuth({ id: 7 }, 'token')
  answer({ 'GET /posts': [picture(1, 'A cat')], 'GET /recommend': [] })
  const { router } = renderAt(
    '/en/community/search?q=cat',
    <Routes>
      <Route path="community/search" element={<CommunitySearchPage />} />
      <Route path="creation" element="Elsewhere" />
    </Routes>,
  )
  await screen.findByText('A cat')
  // The page is left before the logout, so the later visit is a new entry of the history with a
  // key nobody is recorded for. The same words under that key are nobody else's search.
  await act(() => router.navigate('/en/creation'))
  act(clearAuth)
  await act(() => router.navigate('/en/community/search?q=cat'))
  await screen.findByText('A cat')
})

test('results of earlier words never take the place of later ones', async () => {
  // Holds the resolver of each request by its keyword, so that the test decides which answer
  // arrives first.
  const answers: Record<string, (posts: unknown) => void> = {}
  answer({
    'GET /posts': ({ url }: { url: URL }) =>
      new Promise((resolve) => (answers[url.searchParams.get('keyword')!] = resolve)),
  })
  open('?q=slow')
  await waitFor(() => expect(answers.slow).toBeDefined())
  search('quick')
  await waitFor(() => expect(answers.quick).toBeDefined())
  // The later search is answered first and the abandoned one after it; "Slow one" must then change
  // nothing.
  await act(async () => answers.quick!([picture(1, 'Quick one')]))
  await act(async () => answers.slow!([picture(2, 'Slow one')]))
  await screen.findByText('Quick one')
  expect(screen.queryByText('Slow one')).toBeNull()
})

test('posts that nobody could open are left out, and a refusal says why', async () => {
  answer({
    'GET /posts': [
      picture('', 'Without an id'),
      { id: 1, caption: 'Without media', mediaFiles: [4, 5] },
      { id: 2, caption: 'Mute', mediaFiles: [{ coverURL: '/a.webp', mimeType: 'video/mp4' }] },
      picture(3, 'Whole'),
    ],
  })
  open('?q=a')
  await screen.findByText('Whole')
  // The first three lack an id, a usable file and an address to play; a cover alone does not make
  // a video showable.
  expect(screen.getAllByRole('article')).toHaveLength(1)

  answer({ 'GET /posts': () => json(refusal(503, 'Back at noon'), 503) })
  search('b')
  await screen.findByText(/Failed to load content\s+Back at noon/)
})

test('a search is told once per words, a click with its place among the results', async () => {
  const track = { keywordSearch: vi.fn(), keywordClick: vi.fn() }
  vi.stubGlobal('WebSDK', { track })
  answer({ 'GET /posts': [picture(1, 'One'), picture(2, 'Two')] })
  const { router } = open('?q=a')
  // The other tab asks for a first page again, but with the same words, so it must not count as a
  // second search.
  fireEvent.click(await screen.findByRole('tab', { name: 'Image' }))
  fireEvent.click(await screen.findByRole('button', { name: 'Two' }))
  expect(track.keywordSearch).toHaveBeenCalledTimes(1)
  expect(track.keywordSearch.mock.calls[0]![0]).toMatchObject({
    keyword: 'a',
    search_result_count: 2,
  })
  expect(track.keywordClick.mock.calls[0]![0]).toMatchObject({
    click_item_id: '2',
    click_item_type_key: 'image',
    click_position: 2,
  })
  // The way back carries the tab as well as the words, so closing the viewer can lead to the same
  // results.
  const viewer = new URLSearchParams(router.state.location.search)
  expect(Object.fromEntries(viewer)).toMatchObject({
    source: 'search-results-image',
    searchQ: 'a',
    backTo: '/en/community/search?q=a&tab=image',
  })
})
