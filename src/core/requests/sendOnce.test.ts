import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { failure, type ApiResponse } from '#/core/http/apiResponse'

interface Row {
  id: number
  name: string
  createdAt: string
}

/** The backend's clock is that of the test; an answer takes as long as the line wants. */
const now = () => new Date().toISOString()
const told = <T>(data: T): ApiResponse<T> => ({
  success: true,
  data,
  meta: { request_id: 'r', timestamp: now() },
})
const pass = (ms: number) => vi.advanceTimersByTimeAsync(ms)

let made: Row[]
let canLook: boolean
let lookTakes: number

/** What a tab does with its own memory; all tabs and reloads share the storage. */
async function openTab() {
  vi.resetModules()
  const { sendOnce } = await import('./sendOnce')
  return (name: string, send: () => Promise<ApiResponse<Row>>) =>
    sendOnce<Row>({
      name,
      send,
      find: async (canBeIt) => {
        if (!canLook) return failure(0, 'Failed to fetch')
        const answer = told<Row | null>(null)
        await pass(lookTakes)
        return { ...answer, data: made.find((row) => canBeIt(answer, row, row.createdAt)) ?? null }
      },
    })
}
const make = (name: string) => {
  const row = { id: made.length + 1, name, createdAt: now() }
  made.push(row)
  return row
}
const answered = (name: string) => async () => {
  const row = make(name)
  await pass(10)
  return told(row)
}
const lost = async () => {
  make('lost')
  return failure(0, 'Failed to fetch')
}
const neverArrives = () => Promise.resolve(failure(0, 'Failed to fetch'))

beforeEach(() => {
  vi.useFakeTimers({ now: Date.UTC(2026, 0, 1) })
  made = []
  canLook = true
  lookTakes = 0
})
afterEach(() => vi.resetModules())

/** Timers run on by themselves until it is there. */
async function settle<T>(answer: Promise<T>) {
  let isThere = false
  void answer.finally(() => (isThere = true))
  while (!isThere) await pass(100)
  return answer
}

test('an order whose answer was lost is found by the next page as well', async () => {
  const order = await openTab()
  canLook = false
  expect((await settle(order('a', lost))).success).toBe(false)
  canLook = true
  const again = vi.fn(answered('again'))
  expect((await settle((await openTab())('a', again))).data?.name).toBe('lost')
  expect(again).not.toHaveBeenCalled()
})

test('the same in Safari before 15, which has no `timeOrigin`', async () => {
  const navigationStart = Date.now()
  const timing = { navigationStart }
  vi.stubGlobal('performance', { timing, now: () => Date.now() - navigationStart })
  const order = await openTab()
  canLook = false
  await settle(order('a', lost))
  canLook = true
  expect((await settle(order('a', answered('again')))).data?.name).toBe('lost')
})

test.each([1000, 20_000])(
  'an order that is under way for %s ms when the page is loaded anew is waited for',
  async (waited) => {
    const timers = vi.spyOn(globalThis, 'setInterval')
    const order = await openTab()
    void order('a', () => new Promise(() => {}))
    await pass(waited)
    // They end with the page.
    for (const { value } of timers.mock.results) clearInterval(value as number)
    const again = vi.fn(answered('again'))
    const second = (await openTab())('a', again)
    await pass(5000)
    make('late')
    expect((await settle(second)).data?.name).toBe('late')
    expect(again).not.toHaveBeenCalled()
  },
)

test('an order that is pressed again while it is under way is sent once', async () => {
  const order = await openTab()
  const send = vi.fn(answered('one'))
  const [one, other] = await settle(Promise.all([order('a', send), order('a', send)]))
  expect(one).toBe(other)
  expect(send).toHaveBeenCalledOnce()
})

test('the same, pressed in another tab while it is under way, is one as well', async () => {
  const order = await openTab()
  let arrive = (_: ApiResponse<Row>) => {}
  void order('a', () => new Promise((resolve) => (arrive = resolve)))
  const again = vi.fn(answered('again'))
  const second = (await openTab())('a', again)
  await pass(1000)
  arrive(told(make('one')))
  expect((await settle(second)).data?.name).toBe('one')
  expect(again).not.toHaveBeenCalled()
})

test('an order in doubt that two tabs repeat at the same time is sent once', async () => {
  const [order, other] = [await openTab(), await openTab()]
  await settle(order('a', neverArrives))
  const again = vi.fn(async () => {
    await pass(10)
    return told(make('again'))
  })
  const [one, two] = await settle(Promise.all([order('a', again), other('a', again)]))
  expect(again).toHaveBeenCalledOnce()
  expect(two.data).toEqual(one.data)
})

test('what came of an earlier order is not taken for a later one, however slow the look', async () => {
  const order = await openTab()
  await settle(order('a', answered('earlier')))
  await pass(2000)
  lookTakes = 10_000
  expect((await settle(order('b', neverArrives))).success).toBe(false)
  expect((await settle(order('b', answered('later')))).data?.name).toBe('later')
})

test('what came of an order in another tab is not taken for this one', async () => {
  const order = await openTab()
  await settle(order('a', neverArrives))
  await settle((await openTab())('b', answered('other')))
  expect((await settle((await openTab())('a', answered('own')))).data?.name).toBe('own')
})

test('who orders the same hours later wants another', async () => {
  const order = await openTab()
  canLook = false
  await settle(order('a', lost))
  canLook = true
  await pass(2 * 60 * 60_000)
  expect((await settle(order('a', answered('another')))).data?.name).toBe('another')
})
