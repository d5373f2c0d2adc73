import { act, renderHook } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { clientMeta, failure, type ApiResponse, type PaginationMeta } from '#/core/http/apiResponse'
import { useUserStore } from '#/core/session/useUserStore'
import { inferHasMoreFromListResponse, usePagedList, type PageRequest } from './usePagedList'

interface Item {
  id: string | number
}

const page = (ids: Item['id'][], pagination?: PaginationMeta): ApiResponse<Item[]> => ({
  success: true,
  data: ids.map((id) => ({ id })),
  meta: { ...clientMeta(), pagination },
})

/** A backend whose answers the test gives one by one. */
function openList(
  key: string | null = 'a',
  options: Parameters<typeof usePagedList<Item>>[2] = {},
) {
  const requests: (PageRequest & { answer: (given: ApiResponse<Item[]>) => Promise<void> })[] = []
  const fetchPage = (request: PageRequest) =>
    new Promise<ApiResponse<Item[]>>((resolve) => {
      const answer = (given: ApiResponse<Item[]>) => act(async () => resolve(given))
      requests.push({ ...request, answer })
    })
  const { result, ...hook } = renderHook(
    ({ key }) => usePagedList(fetchPage, key, { size: 2, ...options }),
    { initialProps: { key } },
  )
  return {
    ...hook,
    requests,
    list: () => result.current,
    ids: () => result.current.items.map(({ id }) => id).join(),
    pages: () => requests.map((request) => request.page).join(),
  }
}

test('pages join without repeats until the server has no more', async () => {
  const { list, ids, pages, requests } = openList()
  expect(list()).toMatchObject({ loading: true, items: [] })
  await requests[0]!.answer(page([1, 2], { total: 4 }))
  await act(() => void list().loadMore())
  await act(() => void list().loadMore())
  await requests[1]!.answer(page(['2', 3, 3], { has_next: true, page: 4, total: 4 }))
  expect(ids()).toBe('1,2,3')
  expect(list()).toMatchObject({ loading: false, total: 4 })
  await act(() => void list().loadMore())
  await requests[2]!.answer(page([4]))
  await act(() => void list().loadMore())
  // The server's own page number counts; a page that is not full is the last one.
  expect(pages()).toBe('1,2,5')
})

test('a failed page stops the list until it is asked for again', async () => {
  const { list, ids, pages, requests } = openList()
  await requests[0]!.answer(page([1, 2]))
  await act(() => void list().loadMore())
  await requests[1]!.answer(failure(500, 'Try later'))
  expect(list()).toMatchObject({ loading: false, error: { message: 'Try later' } })
  expect(ids()).toBe('1,2')
  await act(() => void list().loadMore())
  expect(list().error).toBeNull()
  await requests[2]!.answer(page([3]))
  expect([ids(), pages()]).toEqual(['1,2,3', '1,2,2'])
})

test('the page that was refused is asked for again once somebody has signed in', async () => {
  const signIn = () => act(() => useUserStore.getState().setAuth({ id: 7 }, 'token'))
  const { list, pages, requests } = openList()
  await requests[0]!.answer(page([1, 2]))
  signIn()
  await act(() => void list().loadMore())
  await requests[1]!.answer(failure(401, 'Unauthorized'))
  signIn()
  expect(pages()).toBe('1,2,2')
})

test('the newest request wins, and a new key starts over at once', async () => {
  const { list, ids, requests, rerender, unmount } = openList()
  await requests[0]!.answer(page([1, 2]))
  await act(() => void list().loadMore())
  rerender({ key: 'b' })
  expect(list()).toMatchObject({ items: [], loading: true })
  expect(requests[1]!.signal.aborted).toBe(true)
  await requests[1]!.answer(page([3, 4]))
  expect(list()).toMatchObject({ items: [], loading: true })
  await requests[2]!.answer(page([7]))
  expect(ids()).toBe('7')

  rerender({ key: null })
  expect(list()).toMatchObject({ items: [], loading: true })
  expect(requests).toHaveLength(3)
  rerender({ key: 'c' })
  unmount()
  expect(requests[3]!.signal.aborted).toBe(true)
})

test('a saved list is shown as it was, and goes on from there', async () => {
  const saved = { items: [{ id: 1 }], nextPage: 3 }
  const { list, ids, requests, rerender } = openList('a', { saved })
  expect(list().loading).toBe(false)
  expect(requests).toHaveLength(0)
  await act(() => void list().loadMore())
  await requests[0]!.answer(page([2, 3]))
  expect([ids(), requests[0]!.page]).toEqual(['1,2,3', 3])
  rerender({ key: 'b' })
  expect(requests[1]!.page).toBe(1)
})

test('a saved list waits until it is known whose it is, and is used up then', () => {
  const { list, ids, requests, rerender } = openList(null, { saved: { items: [{ id: 1 }] } })
  expect(list()).toMatchObject({ items: [], loading: true })
  rerender({ key: 'a' })
  expect(list()).toMatchObject({ items: [{ id: 1 }], loading: false })
  rerender({ key: null })
  rerender({ key: 'a' })
  expect([ids(), requests.length]).toEqual(['', 1])
})

test('who signs in while a page is on its way gets no marks of a guest', async () => {
  useUserStore.getState().clearAuth()
  const { ids, requests } = openList()
  act(() => useUserStore.getState().setAuth({ id: 7 }, 'token'))
  await requests[0]!.answer(page([1, 2]))
  expect(ids()).toBe('')
  await requests[1]!.answer(page([2, 3]))
  expect(ids()).toBe('2,3')
})

test('a refresh keeps the list in view until the first page is there', async () => {
  const { list, ids, requests } = openList()
  await requests[0]!.answer(page([1, 2], { total: 9 }))
  act(() => list().setItems((items) => items.slice(1)))
  expect(list().total).toBe(8)
  await act(() => void list().refresh())
  expect(ids()).toBe('2')
  await requests[1]!.answer(page([5]))
  expect(ids()).toBe('5')
})

test('a list with fewer items asks again for the page that has moved up', async () => {
  const { list, ids, pages, requests } = openList()
  await requests[0]!.answer(page([1, 2]))
  await act(() => void list().loadMore())
  await requests[1]!.answer(page([3, 4]))
  act(() => list().setItems((items) => items.slice(1)))
  await act(() => void list().loadMore())
  await requests[2]!.answer(page([4, 5]))
  expect([ids(), pages()]).toEqual(['2,3,4,5', '1,2,2'])
})

test.each<[string, (hide: (id: number) => void, remove: (id: number) => void) => void]>([
  ['taken out', (_hide, remove) => remove(1)],
  ['hidden, as it may come back', (hide) => hide(1)],
])('nothing is left out when an item is %s while a page is on its way', async (_how, change) => {
  const gone = new Set<Item['id']>()
  const { list, ids, pages, requests } = openList('a', { isGone: ({ id }) => gone.has(id) })
  await requests[0]!.answer(page([1, 2]))
  await act(() => void list().loadMore())
  act(() =>
    change(
      (id) => gone.add(id),
      (id) => list().setItems((items) => items.filter((item) => item.id !== id)),
    ),
  )
  // The server has moved 3 up to its first page.
  await requests[1]!.answer(page([4, 5]))
  await requests[2]!.answer(page([2, 3]))
  await act(() => void list().loadMore())
  await requests[3]!.answer(page([4, 5]))
  expect([ids().replace('1,', ''), pages()]).toEqual(['2,3,4,5', '1,2,1,2'])
  // What came back stands where it was for the server as well.
  gone.clear()
  await act(() => void list().loadMore())
  expect(requests[4]!.page).toBe(3)
})

test('a hidden item moves the next page up as well', async () => {
  const gone = new Set<Item['id']>()
  const { list, ids, pages, requests } = openList('a', { isGone: ({ id }) => gone.has(id) })
  await requests[0]!.answer(page([1, 2]))
  gone.add(1)
  await act(() => void list().loadMore())
  await requests[1]!.answer(page([2, 3]))
  await act(() => void list().loadMore())
  expect([ids(), pages()]).toEqual(['1,2,3', '1,1,2'])
})

test('pages without news are asked for ever more slowly', async () => {
  vi.useFakeTimers()
  const { list, requests, unmount } = openList()
  const nothingNew = () => requests.at(-1)!.answer(page([1], { has_next: true }))
  await nothingNew()
  const asked = async (ms: number) => {
    await act(() => void list().loadMore())
    await act(() => vi.advanceTimersByTimeAsync(ms - 1))
    const tooEarly = requests.length
    await act(() => vi.advanceTimersByTimeAsync(1))
    return requests.length - tooEarly
  }
  await act(() => void list().loadMore())
  expect(requests).toHaveLength(2)
  await nothingNew()
  expect(await asked(500)).toBe(1)
  await nothingNew()
  expect(await asked(1000)).toBe(1)
  await requests.at(-1)!.answer(page([2], { has_next: true }))
  await act(() => void list().loadMore())
  expect(requests).toHaveLength(5)

  await nothingNew()
  await act(() => void list().loadMore())
  unmount()
  await vi.runAllTimersAsync()
  expect(requests).toHaveLength(5)
})

test('a list whose items in view are all deleted goes on with the rest', async () => {
  const { list, ids, pages, requests } = openList()
  await requests[0]!.answer(page([1, 2], { total: 3, has_next: true }))
  act(() => list().setItems(() => []))
  expect(list()).toMatchObject({ items: [], loading: true })
  await requests[1]!.answer(page([3], { total: 1, has_next: true }))
  act(() => list().setItems(() => []))
  expect([ids(), pages(), list().loading]).toEqual(['', '1,1', false])
})

test("an item that comes again can take its forerunner's place", async () => {
  const named = (id: number, name: string) => ({ id, name })
  const { list, requests } = openList('a', { replacesKnown: true })
  await requests[0]!.answer({ ...page([]), data: [named(1, 'old'), named(2, 'two')] })
  await act(() => void list().loadMore())
  await requests[1]!.answer({ ...page([]), data: [named(3, 'three'), named(1, 'new')] })
  expect(list().items).toEqual([named(1, 'new'), named(2, 'two'), named(3, 'three')])
})

test('a failed refresh can leave everything as it was', async () => {
  const onRefreshFailed = vi.fn()
  const { list, ids, requests } = openList('a', { onRefreshFailed })
  await requests[0]!.answer(page([1, 2]))
  await act(() => void list().loadMore())
  await requests[1]!.answer(failure(500, 'Page 2 is not there'))
  await act(() => void list().refresh())
  await requests[2]!.answer(failure(500, 'Down'))
  expect([ids(), list().error?.message]).toEqual(['1,2', 'Page 2 is not there'])
  expect(onRefreshFailed).toHaveBeenCalledExactlyOnceWith(
    expect.objectContaining({ message: 'Down' }),
  )
  // A first page that nobody has seen yet fails as ever.
  await act(() => void list().reload())
  await act(() => void list().refresh())
  await requests[4]!.answer(failure(500, 'Down'))
  expect(list().error?.message).toBe('Down')
})

test('a list filled by other means has not failed', async () => {
  const { list, requests } = openList()
  await requests[0]!.answer(failure(500, 'Down'))
  act(() => list().setItems(() => []))
  expect(list().error).not.toBeNull()
  act(() => list().setItems(() => [{ id: 1 }]))
  expect(list().error).toBeNull()
})

test('an answer that cannot be read fails like any other', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {})
  const { result } = renderHook(() => usePagedList(() => Promise.reject(new TypeError()), 'a'))
  await act(async () => {})
  expect(result.current).toMatchObject({ loading: false, error: { message: '' } })
})

test.each([
  [{ has_next: true }, 1, true],
  [{ has_next: false }, 10, false],
  [{ has_next: 'false' as unknown as boolean }, 10, true],
  [undefined, 10, true],
  [undefined, 9, false],
])('with pagination %j and %i of 10 items there is more: %s', (pagination, count, more) => {
  expect(inferHasMoreFromListResponse(page([], pagination), count, 10)).toBe(more)
  const failed = { ...failure(500, ''), meta: { ...clientMeta(), pagination } }
  expect(inferHasMoreFromListResponse(failed, count, 10)).toBe(false)
})
