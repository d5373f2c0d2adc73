/*
 * Takes the lists of the home through whole visits: loading, coming back, reloading, refreshing,
 * leaving early and signing in. A visit is one mounted hook on a faked backend. Unmounting keeps
 * the module's memory, while newDocument clears it and leaves session storage alone, which lets
 * the tests tell the two copies apart.
 */
import { act, renderHook, waitFor } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { corePlayList, templateList } from './useHomeList'
import { useHomeLists } from './useHomeLists'

const SESSION_KEY = 'mivo_creation_home_v1_core'

/** What a reload does to what modules remember. */
const newDocument = () => {
  corePlayList.memory = templateList.memory = undefined
}
// Modules outlive a single test, so without this one test's lists would be served to the next.
afterEach(newDocument)

const down = json(refusal(503, 'Down'), 503)

function open(corePlays: unknown, categories: unknown = [{ id: 'c' }]) {
  const backend = answer({
    'GET /categories': corePlays,
    'GET /ai-tool-categories': categories,
  })
  const home = renderHook(() => useHomeLists('en'))
  // Watching the cards is enough, as they are asked for after the rows.
  const settled = () => waitFor(() => expect(home.result.current.corePlays.loading).toBe(false))
  const calls = () => backend.mock.calls.map(([address]) => String(address).replace(/^.*\/api/, ''))
  return { ...home, settled, calls }
}

test('the cards wait for the rows, and neither is asked for twice in a session', async () => {
  const first = open([{ id: 'p' }])
  await first.settled()
  // The calls stand in the order in which they were made: rows first, then cards.
  expect(first.calls()).toEqual(['/ai-tool-categories?includeTools=true&size=20', '/categories'])
  first.unmount()

  const back = open([])
  // On the first drawing already.
  expect(back.result.current.corePlays).toMatchObject({ list: [{ id: 'p' }], loading: false })
  back.unmount()

  newDocument()
  const reloaded = open([])
  await reloaded.settled()
  expect(reloaded.result.current.corePlays.list).toEqual([{ id: 'p' }])
  // Neither visit reached the backend: the first was served from memory, the second from session
  // storage.
  expect([back.calls(), reloaded.calls()]).toEqual([[], []])
})

// The limit is 30 * 60,000 = 1,800,000 ms and is itself still valid; one more millisecond is too
// old.
test.each([
  ['30 minutes old', 1_800_000, true],
  ['older', 1_800_001, false],
])('a stored list that is %s', async (_, age, isUsed) => {
  // With the clock held here, the lists were saved at 3,200,000 and 3,199,999.
  vi.spyOn(Date, 'now').mockReturnValue(5_000_000)
  const stored = JSON.stringify({ savedAt: 5_000_000 - age, data: [{ id: 'old' }] })
  sessionStorage.setItem(SESSION_KEY, stored)
  const { result, settled } = open([{ id: 'new' }])
  await settled()
  expect(result.current.corePlays.list).toEqual([{ id: isUsed ? 'old' : 'new' }])
})

test('an empty answer holds for the document, not for the session', async () => {
  const first = open([])
  await first.settled()
  first.unmount()
  const back = open([{ id: 'p' }])
  // Memory holds an empty array, which is not nullish, so it is used as it is and not loaded
  // again.
  expect(back.result.current.corePlays).toMatchObject({ list: [], loading: false })
  back.unmount()
  newDocument()
  const reloaded = open([{ id: 'p' }])
  await reloaded.settled()
  // The stored copy is empty and therefore ignored, so the new answer arrives.
  expect(reloaded.result.current.corePlays.list).toEqual([{ id: 'p' }])
})

test('a refresh that fails takes the cards away and leaves the rows', async () => {
  const { result, settled } = open([{ id: 'p' }])
  await settled()
  // The body of a response can be read only once, so each route gets its own clone.
  answer({ 'GET /categories': down.clone(), 'GET /ai-tool-categories': down.clone() })
  await act(() => result.current.refresh())
  // Only the source of the cards has emptiesOnFailure set; the rows keep what they showed.
  expect(result.current.corePlays).toMatchObject({ list: [], loading: false })
  expect(result.current.templates).toMatchObject({ list: [{ id: 'c' }], loading: false })
})

test('an answer that comes after the page was left changes nothing', async () => {
  let arrive = (_: unknown) => {}
  const first = open([], () => new Promise((done) => (arrive = done)))
  // The one call is for the rows; the cards are still waiting for it.
  await waitFor(() => expect(first.calls()).toHaveLength(1))
  first.unmount()
  await act(async () => arrive([{ id: 'late' }]))
  // The late answer is dropped before it is remembered, and the request for the cards that would
  // have followed is not sent.
  expect(templateList.memory).toBeUndefined()
  expect(first.calls()).toHaveLength(1)
})

test('what was refused while a session had ended comes once somebody has signed in', async () => {
  const refused = json(refusal(401, 'Unauthorized'), 401)
  const home = open(
    vi
      .fn()
      .mockReturnValueOnce(refused)
      .mockReturnValue([{ id: 'p' }]),
  )
  await home.settled()
  expect(home.result.current.corePlays.list).toEqual([])
  await act(async () => useUserStore.getState().setAuth({ id: 7 }, 'token'))
  await home.settled()
  expect(home.result.current.corePlays.list).toMatchObject([{ id: 'p' }])
  // Rows and refused cards make two calls. After the sign-in only the cards are asked for again,
  // since the rows are in memory.
  expect(home.calls()).toHaveLength(3)
})
