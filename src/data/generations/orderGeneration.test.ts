import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { noteSeenJobs, orderGeneration } from './orderGeneration'

const request = (prompt: string) => ({
  auditStatus: 'pending' as const,
  generationParameters: { prompt },
  publishToGallery: true,
  templateID: '7',
  toolID: '7',
  userID: '1',
})

// The backend's clock is an hour behind this device's.
const at = (seconds: number) => new Date(Date.UTC(2026, 0, 1, 11, 0, seconds)).toISOString()
beforeEach(() => {
  vi.useFakeTimers({ now: Date.UTC(2026, 0, 1, 12, 0, 0), toFake: ['Date'] })
  return () => vi.useRealTimers()
})

const earlier = { id: '1', toolID: '7', createdAt: at(-30) }
const other = { id: '2', toolID: 8, createdAt: at(1) }
let jobs = 2
/** A job that nobody has heard of yet. */
const booked = () => ({ id: `${++jobs}`, toolID: 7, createdAt: at(1) })

/** `lists` are the answers for the jobs under way and the finished ones, look by look. */
function backend(orders: (() => unknown)[], looks: (object[] | null)[]) {
  const created = vi.fn(() => orders.shift()!())
  let asked = 0
  answer({
    'POST /ai-generations': created,
    'GET /ai-generations/history': ({ url }: { url: URL }) => {
      const jobs = looks[Math.floor(asked++ / 2)]
      if (!jobs) throw new TypeError('Failed to fetch')
      const isFinished = url.searchParams.get('status') === 'completed'
      return json({
        success: true,
        data: isFinished ? jobs : [earlier, other],
        meta: { request_id: '', timestamp: at(2) },
      })
    },
  })
  return created
}
const lost = () => {
  vi.setSystemTime(Date.now() + 2000)
  throw new TypeError('Failed to fetch')
}

test('an order whose answer is lost is found among the jobs, by the clock of the backend', async () => {
  const ordered = booked()
  const created = backend([lost], [[ordered]])
  expect((await orderGeneration(request('found'))).data).toEqual(ordered)
  expect(created).toHaveBeenCalledOnce()
})

const long = '1900000000000000001'
test.each([
  ['other words', false, { generationParameters: { prompt: 'a cat' } }],
  ['other words further inside', false, { generationParameters: { input: { tone: 'sad' } } }],
  ['other words without a space', false, { generationParameters: { scene: '猫/鸟' } }],
  ['another tool', false, { toolID: '1900000000000000002' }],
  ['nothing but its time', true, { toolID: undefined }],
  [
    'its words trimmed and its files moved',
    true,
    {
      generationParameters: { prompt: 'a dog', photo: 'https://cdn.test/9.png', seed: 7, not: '' },
    },
  ],
])('a job that shows %s is taken for the lost order: %s', async (_, isTaken, job) => {
  backend([lost], [[{ id: `${++jobs}`, toolID: long, createdAt: at(1), ...job }]])
  const generationParameters = {
    prompt: ' a dog ',
    photo: '/9.png',
    seed: 0,
    not: 'fog',
    scene: '猫/狗',
    input: { tone: 'glad' },
  }
  const answer = await orderGeneration({ ...request(''), toolID: long, generationParameters })
  expect(answer.success).toBe(isTaken)
})

test('an order has two minutes for its answer', async () => {
  vi.useFakeTimers()
  const ordered = booked()
  const inTime = ({ init }: { init: RequestInit }) =>
    new Promise((resolve, reject) => {
      init.signal?.addEventListener('abort', reject)
      setTimeout(resolve, 110_000, ordered)
    })
  answer({ 'POST /ai-generations': inTime })
  const order = orderGeneration(request('slow'))
  await vi.advanceTimersByTimeAsync(110_000)
  expect((await order).data).toEqual(ordered)
})

test('as long as nobody can look, the same order is not sent again', async () => {
  const created = backend([lost, () => ({ id: 'new' })], [null, null, [], [booked()]])
  const press = () => orderGeneration(request('unsure'))
  expect((await press()).error?.message).toBe('Failed to fetch')
  expect((await press()).success).toBe(false)
  expect(created).toHaveBeenCalledTimes(1)
  // It has not arrived: this one is new.
  expect((await press()).data?.id).toBe('new')
  expect(created).toHaveBeenCalledTimes(2)
})

test('what the backend books late is found by the next press', async () => {
  const ordered = booked()
  const created = backend([lost], [[], [ordered]])
  expect((await orderGeneration(request('late'))).success).toBe(false)
  expect((await orderGeneration(request('late'))).data).toEqual(ordered)
  expect(created).toHaveBeenCalledOnce()
})

test('a refusal is no doubt, and another form is another order', async () => {
  const refuse = () => json(refusal(402, 'Too few coins'), 402)
  const created = backend([refuse, lost, refuse], [null])
  expect((await orderGeneration(request('refused'))).error?.code).toBe(402)
  expect((await orderGeneration(request('one'))).success).toBe(false)
  expect((await orderGeneration(request('two'))).error?.code).toBe(402)
  expect(created).toHaveBeenCalledTimes(3)
})

test('whoever has found a lost order among the tasks, and orders the same again, gets another', async () => {
  const ordered = { ...booked(), createdAt: at(0) }
  const created = backend(
    [lost, lost, () => ({ id: 'another' })],
    [[], [ordered], [ordered], [ordered]],
  )
  const press = async () => (await orderGeneration(request('again'))).data?.id
  expect(await press()).toBeUndefined()
  noteSeenJobs(Date.parse(ordered.createdAt))
  expect([await press(), await press()]).toEqual([undefined, 'another'])
  expect(created).toHaveBeenCalledTimes(3)
})

test('a refusal leaves what an earlier press may have ordered in doubt', async () => {
  const ordered = booked()
  const refuse = () => json(refusal(402, 'Too few coins'), 402)
  const created = backend([lost, refuse], [[], [], [ordered]])
  const press = () => orderGeneration(request('late and refused'))
  expect((await press()).error?.code).toBe(0)
  expect((await press()).error?.code).toBe(402)
  expect((await press()).data).toEqual(ordered)
  expect(created).toHaveBeenCalledTimes(2)
})

test('orders do not take each other for their own', async () => {
  const [first, second] = [booked(), booked()]
  const created = backend([lost, () => second], [[], [second, first]])
  expect((await orderGeneration(request('first'))).success).toBe(false)
  expect((await orderGeneration(request('second'))).data).toEqual(second)
  expect((await orderGeneration(request('first'))).data).toEqual(first)
  expect(created).toHaveBeenCalledTimes(2)
})

/** The page anew: only what the browser has stored is still there. */
async function pressAfterReload(prompt: string) {
  vi.resetModules()
  const reloaded = await import('./orderGeneration')
  return reloaded.orderGeneration(request(prompt))
}

test('whoever reloads a page that waits for its answer, and presses again, pays once', async () => {
  const ordered = booked()
  const created = backend([() => new Promise(() => {})], [[ordered]])
  void orderGeneration(request('waits'))
  await vi.waitFor(() => expect(created).toHaveBeenCalled())
  expect((await pressAfterReload('waits')).data).toEqual(ordered)
  expect(created).toHaveBeenCalledOnce()
})

test('the same words an hour after a reload are a new order', async () => {
  const created = backend([lost, () => ({ id: 'new' })], [[], [booked()]])
  expect((await orderGeneration(request('hour'))).success).toBe(false)
  vi.setSystemTime(Date.now() + 3_600_000)
  expect((await pressAfterReload('hour')).data?.id).toBe('new')
  expect(created).toHaveBeenCalledTimes(2)
})

test('the same order, pressed again elsewhere while it is under way, is one', async () => {
  const created = backend([booked], [])
  const press = () => orderGeneration(request('twice'))
  const [one, other] = await Promise.all([press(), press()])
  expect(one.data).toEqual(other.data)
  expect(created).toHaveBeenCalledOnce()
})

test('a clock that is put back a day meanwhile hides no job', async () => {
  const ordered = { ...booked(), createdAt: at(2) }
  const putBack = () => {
    vi.setSystemTime(Date.now() - 86_400_000)
    throw new TypeError('Failed to fetch')
  }
  backend([putBack], [[ordered]])
  expect((await orderGeneration(request('clock'))).data).toEqual(ordered)
})

test('the jobs of whoever has signed in meanwhile are not asked for an order', async () => {
  useUserStore.getState().setAuth({ id: 1 }, 'token')
  const change = () => {
    useUserStore.getState().setAuth({ id: 2 }, 'other')
    return lost()
  }
  backend([change], [[booked()]])
  expect((await orderGeneration(request('left'))).success).toBe(false)
  useUserStore.getState().clearAuth()
})

test('nobody else reads in the browser what somebody has ordered', async () => {
  backend([lost], [[]])
  await orderGeneration(request('a secret'))
  expect(localStorage.length).toBe(1)
  expect(JSON.stringify([localStorage, sessionStorage])).not.toContain('a secret')
})
