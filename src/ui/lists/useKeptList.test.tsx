import { act, screen, waitFor } from '@testing-library/react'
import { useEffect } from 'react'
import { Route, Routes, useSearchParams } from 'react-router'
import { beforeEach, expect, test, vi } from 'vitest'
import type { ApiResponse } from '#/core/http/apiResponse'
import { get } from '#/core/http/http'
import { optimistic } from '#/core/requests/optimistic'
import { useUserStore } from '#/core/session/useUserStore'
import { wait } from '#/core/wait'
import { announceMark } from '#/data/engagement/markChanges'
import { usePostDeletions } from '#/data/posts/postMarks'
import { answer, envelope, json, refusal } from '#/test/answer'
import { fakeIntersections } from '#/test/fakeIntersections'
import { renderAt } from '#/test/renderAt'
import { PagedItems } from './PagedItems'
import { useKeptList, type KeptList } from './useKeptList'

const size = 3
const ROW_PX = 100
let last: KeptList<{ id: number }>

function Posts({ staysAsLeft }: { staysAsLeft?: boolean }) {
  const kind = useSearchParams()[0].get('kind') ?? 'all'
  const list = useKeptList<{ id: number }>(
    ({ page, signal }) => get('/posts', { page, kind }, { signal }),
    kind,
    { size, staysAsLeft },
  )
  usePostDeletions(list.setItems, list.keptAt)
  useEffect(() => {
    last = list
  })
  return (
    <main className="overflow-y-auto">
      <PagedItems list={list}>
        <ul>
          {list.items.map(({ id }) => (
            <li key={id}>{id}</li>
          ))}
        </ul>
      </PagedItems>
    </main>
  )
}

const shown = () => screen.queryAllByRole('listitem').map(({ textContent }) => Number(textContent))
const scroller = () => screen.getByRole('main')
const remove = (id: number) => act(() => announceMark({ kind: 'deletion', id: String(id) }))

beforeEach(() => {
  // Nothing is left of the test before.
  useUserStore.getState().clearAuth()
  vi.spyOn(Element.prototype, 'scrollHeight', 'get').mockImplementation(function (this: Element) {
    return this.querySelectorAll('li').length * ROW_PX
  })
})

/** Somebody has read two pages, is scrolled that far, and has left. */
async function leave({ top = 250, staysAsLeft = false } = {}) {
  const server = { ids: [1, 2, 3, 4, 5, 6], answers: (page: Response): unknown => page }
  const backend = answer({
    'GET /posts': ({ url }: { url: URL }) => {
      const end = Number(url.searchParams.get('page')) * size
      const rows = server.ids.slice(end - size, end).map((id) => ({ id }))
      return server.answers(json(envelope(rows, { has_next: end < server.ids.length })))
    },
  })
  const { show } = fakeIntersections()
  const { router } = renderAt(
    '/en/posts',
    <Routes>
      <Route path="posts" element={<Posts staysAsLeft={staysAsLeft} />} />
      <Route path="elsewhere" element="Elsewhere" />
    </Routes>,
  )
  await screen.findByText('3')
  await show(scroller().querySelector('ul + div')!)
  await screen.findByText('6')
  await show(scroller().querySelector('ul + div')!, false)
  scroller().scrollTop = top
  await act(() => router.navigate('/en/elsewhere'))
  expect(backend).toHaveBeenCalledTimes(2)
  backend.mockClear()
  return { server, backend, router, stepBack: () => act(() => router.navigate(-1)) }
}

const asLeft = [1, 2, 3, 4, 5, 6]

test.each<[string, { ids: number[]; top?: number }, { ids: number[]; top: number }]>([
  ['nothing is new', { ids: asLeft }, { ids: asLeft, top: 250 }],
  ['one is new', { ids: [7, ...asLeft] }, { ids: [7, ...asLeft], top: 350 }],
  ['one is new at the top', { ids: [7, ...asLeft], top: 0 }, { ids: [7, ...asLeft], top: 0 }],
  ['one is gone', { ids: [1, 3, 4, 5, 6] }, { ids: [1, 3, 4, 5, 6], top: 250 }],
  ['more than a page is new', { ids: [7, 8, 9, 10, ...asLeft] }, { ids: [7, 8, 9], top: 250 }],
  ['hardly anything is left', { ids: [1] }, { ids: [1], top: 250 }],
])('a step back when %s', async (_, { ids, top }, after) => {
  const { server, backend, stepBack } = await leave({ top })
  server.ids = ids
  let arrive = () => {}
  const line = new Promise<void>((resolve) => (arrive = resolve))
  server.answers = (page) => line.then(() => page)
  await stepBack()
  expect([shown(), scroller().scrollTop]).toEqual([asLeft, top ?? 250])
  arrive()
  await waitFor(() => expect(shown()).toEqual(after.ids))
  await waitFor(() => expect(backend).toHaveBeenCalled())
  expect(scroller().scrollTop).toBe(after.top)
})

test('a backend that is down takes nothing away', async () => {
  const { server, backend, stepBack } = await leave()
  server.answers = () => json(refusal(503, 'Busy'), 503)
  await stepBack()
  await waitFor(() => expect(backend).toHaveBeenCalled())
  await act(() => wait(20))
  expect(shown()).toEqual(asLeft)
})

test('what changes while the list is away, on its way back or being read again, stays changed', async () => {
  const { server, backend, stepBack } = await leave()
  // A deletion that the server confirms once its list has been left.
  last.setItems((posts) => posts.filter(({ id }) => id !== 6))
  remove(5)
  let confirm = () => {}
  const sent = new Promise<ApiResponse>((resolve) => (confirm = () => resolve(envelope(null))))
  void optimistic({ key: 'like:1', apply: () => {}, send: () => sent, undo: () => {} })
  await stepBack()
  expect(shown()).toEqual([1, 2, 3, 4])
  // Read now, the list might not know of the like.
  await act(() => wait(20))
  expect(backend).not.toHaveBeenCalled()

  let arrive = () => {}
  server.answers = (page) => new Promise((resolve) => (arrive = () => resolve(page)))
  await act(async () => confirm())
  await waitFor(() => expect(backend).toHaveBeenCalledTimes(1))
  server.ids = [1, 3, 4]
  server.answers = (page) => page
  remove(2)
  await act(async () => arrive())
  await waitFor(() => expect(backend).toHaveBeenCalledTimes(2))
  await waitFor(() => expect(shown()).toEqual([1, 3, 4]))
})

test('a list that was left before it had come is there on the way back', async () => {
  const { server, router, stepBack } = await leave({ staysAsLeft: true })
  server.answers = () => new Promise(() => {})
  await act(() => router.navigate('/en/posts?kind=other'))
  await act(() => router.navigate('/en/elsewhere'))
  server.answers = (page) => page
  await stepBack()
  await waitFor(() => expect(shown()).toEqual([1, 2, 3]))
})

test('a list in another order than that of time is not read again', async () => {
  const { backend, stepBack } = await leave({ staysAsLeft: true })
  await stepBack()
  await act(() => wait(20))
  expect([shown(), backend.mock.calls]).toEqual([asLeft, []])
})
