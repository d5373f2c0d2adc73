/*
 * Plays whole starts of the app in a fake shell, with fake timers and a `fetch` in which only the
 * origins in `alive` answer. `start` loads the routing modules anew and asks for the API base; the
 * tests then move the clock and compare the requests in `asked`, the debug snapshot and the stored
 * record. Since origins are tried one after another, the time that has passed tells how far the
 * search has come.
 */
import { beforeEach, describe, expect, test, vi } from 'vitest'
import { json } from '#/test/answer'
import { fakeShell } from '#/test/fakeShell'

const MAIN = 'https://www.main.example'
const KEY = 'mivo:domain-routing'

const poolAnswer = () =>
  json({
    success: true,
    data: { is_mainland: false, domestic: ['d1.example'], overseas: ['o9.example'] },
  })

/** Origins that answer; all others leave the client waiting until it gives up. */
let alive: Set<string>
let asked: { url: string; init: RequestInit }[]

/**
 * Health checks and reports are left out; what remains is the order in which origins were tried.
 */
const probes = () =>
  asked.filter(({ url }) => url.endsWith('/domain-pool')).map(({ url }) => new URL(url).origin)

/** A page start in the shell: nothing of the page before it is left but its storage. */
async function start() {
  // The modules keep the phase, the failed origins and the built-in pool from the moment they
  // load. Without a reset, the stubbed settings and a clean state would not reach the next start.
  vi.resetModules()
  delete window.__MIVO_API_BASE_URL__
  delete window.__MIVO_DOMAIN_ROUTING_READY__
  const routing = await import('./domainRouting')
  const { getNativeDomainRoutingDebugSnapshot } = await import('./discovery')
  const ready = vi.fn()
  // Reads the base while the event is being sent, which proves that it is in place before anyone
  // is told.
  const chosen = vi.fn(() => routing.getRuntimeApiBaseUrl())
  window.addEventListener(routing.DOMAIN_ROUTING_READY_EVENT, chosen)
  void routing.ensureNativeDomainRoutingReady().then(ready)
  // No time passes, but answers that are ready at once get through.
  await vi.advanceTimersByTimeAsync(0)
  return { ...routing, ready, chosen, state: getNativeDomainRoutingDebugSnapshot }
}

const wait = (ms: number) => vi.advanceTimersByTimeAsync(ms)

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubEnv('VITE_MAIN_ORIGIN', MAIN)
  // The full-width comma and the line break are separators as well, and the http origin is
  // dropped. The built-in order is therefore d1, d2, o1.
  vi.stubEnv('VITE_DOMESTIC_ORIGINS', 'd1.example， d2.example')
  vi.stubEnv('VITE_OVERSEAS_ORIGINS', 'o1.example\nhttp://refused.example')
  fakeShell()
  alive = new Set()
  asked = []
  vi.stubGlobal('fetch', (url: string, init: RequestInit) => {
    asked.push({ url, init })
    const { origin, pathname } = new URL(url)
    if (alive.has(origin)) {
      return Promise.resolve(
        pathname === '/public/health' ? new Response(null, { status: 204 }) : poolAnswer(),
      )
    }
    // Settles only when the client aborts, so the client's own time limits drive the clock in
    // these tests.
    return new Promise((_, reject) => {
      init.signal!.addEventListener('abort', () => reject(new DOMException('', 'AbortError')))
    })
  })
})

test('a browser uses its fixed base at once and leaves no trace', async () => {
  Object.assign(window, { androidBridge: undefined })
  const { ready, getRuntimeApiBaseUrl } = await start()
  expect(ready).toHaveBeenCalledWith('/api')
  expect(getRuntimeApiBaseUrl()).toBe('/api')
  expect([asked.length, localStorage.length]).toEqual([0, 0])
  expect(window).not.toHaveProperty('__MIVO_DOMAIN_ROUTING_READY__')
})

test('a first start tries the built-in origins in order, then the main one for longer', async () => {
  const { ready, chosen, state, getRuntimeApiBaseUrl } = await start()
  expect(getRuntimeApiBaseUrl()).toBe('https://d1.example/api')
  expect(state()).toMatchObject({ phase: 'probing', healthStatus: '未启动' })

  // Three origins at 5 seconds each, then the main one at 10: one millisecond before 25 seconds
  // the search is still open.
  await wait(3 * 5000 + 9999)
  expect(probes()).toEqual(['https://d1.example', 'https://d2.example', 'https://o1.example', MAIN])
  expect(ready).not.toHaveBeenCalled()
  await wait(1)
  expect(ready).toHaveBeenCalledWith(`${MAIN}/api`)
  expect(chosen).toHaveReturnedWith(`${MAIN}/api`)
  // No pool was fetched, so only the origin is written.
  expect(localStorage.getItem(KEY)).toBe(`{"selectedDomain":"${MAIN}"}`)
  // Only origins known from storage are reported, and a first start has none.
  expect(asked.some(({ url }) => url.includes('unreachable'))).toBe(false)
})

test('the first origin that answers is taken, with its pool kept for the next start', async () => {
  // Both would answer, but d2 stands before o1 and the search stops there.
  alive.add('https://d2.example').add('https://o1.example')
  const { state, ready } = await start()
  await wait(5000)
  expect(ready).toHaveBeenCalledWith('https://d2.example/api')
  expect(window.__MIVO_API_BASE_URL__).toBe('https://d2.example/api')
  expect(localStorage.getItem(KEY)).toBe(
    '{"isMainland":false,"domestic":["https://d1.example"],"overseas":["https://o9.example"],"selectedDomain":"https://d2.example"}',
  )
  expect(state()).toMatchObject({
    phase: 'health_watching',
    healthStatus: '监测中',
    selectedOrigin: 'https://d2.example',
    fetchedPoolIsMainland: false,
    failedOrigins: ['https://d1.example'],
    storedOverseas: ['https://o9.example'],
  })
})

test('a later start begins with what worked, and reports what no longer does', async () => {
  // As an older release wrote it.
  const stored = {
    domain: 'o2.example',
    is_mainland: false,
    overseas: ['o1.example', 'o2.example'],
  }
  localStorage.setItem(KEY, JSON.stringify(stored))
  const { getRuntimeApiBaseUrl } = await start()
  expect(getRuntimeApiBaseUrl()).toBe('https://o2.example/api')
  // Uses up the two stored origins, 5 seconds each. The next 5 go to d1, and then d2 answers; o1
  // is not asked again although it is built in too.
  await wait(10_000)
  alive.add('https://d2.example')
  await wait(5000)
  expect(probes()).toEqual([
    'https://o2.example',
    'https://o1.example',
    'https://d1.example',
    'https://d2.example',
  ])
  const reports = asked.filter(({ url }) => url.includes('unreachable'))
  expect(reports).toHaveLength(1)
  expect(reports[0]!.url).toBe(`${MAIN}/api/domain-routing/unreachable-report`)
  // The report was sent before d1 failed, so it names the stored origins alone.
  expect(JSON.parse(reports[0]!.init.body as string)).toEqual({
    domains: ['https://o2.example', 'https://o1.example'],
    platform: 'android',
  })
})

test.each(['{', '[]', 'null', '{"isMainland":"yes","selectedDomain":"javascript://1"}'])(
  'a stored record that says nothing counts as none: %s',
  async (record) => {
    localStorage.setItem(KEY, record)
    await start()
    expect(probes()).toEqual(['https://d1.example'])
  },
)

describe('an origin in use', () => {
  test('that fails twice in a row is replaced and tried last', async () => {
    alive.add('https://d1.example')
    const { state, chosen, getRuntimeApiBaseUrl, ensureNativeDomainRoutingReady } = await start()
    alive.clear()
    // Forgets the probe of the start, so that the list shows the health check alone.
    asked = []
    await wait(65_000)
    expect(state()).toMatchObject({ phase: 'health_watching', healthStatus: '检测失败' })
    expect(asked.map(({ url }) => url)).toEqual(['https://d1.example/public/health'])

    await wait(65_000)
    expect(state()).toMatchObject({ phase: 'rediscovering', healthStatus: '重新获取域名' })
    // The lost origin stays the base until another is chosen, but whoever asks for readiness from
    // now on has to wait.
    expect(getRuntimeApiBaseUrl()).toBe('https://d1.example/api')
    const ready = vi.fn()
    void ensureNativeDomainRoutingReady().then(ready)
    await wait(0)
    expect(ready).not.toHaveBeenCalled()

    // Stored: o9 with the lost d1 last; then the built-in rest.
    alive.add('https://o1.example')
    // o9, d1 and d2 take 5 seconds each, then o1 answers at once. d1 is in both lists and is tried
    // only once.
    await wait(15_000)
    expect(probes()).toEqual([
      'https://o9.example',
      'https://d1.example',
      'https://d2.example',
      'https://o1.example',
    ])
    expect(ready).toHaveBeenCalledWith('https://o1.example/api')
    expect(chosen).toHaveBeenCalledTimes(2)
    expect(getRuntimeApiBaseUrl()).toBe('https://o1.example/api')
  })

  test('that fails once stays', async () => {
    alive.add('https://d1.example')
    const { state } = await start()
    alive.clear()
    await wait(65_000)
    alive.add('https://d1.example')
    await wait(60_000)
    expect(state().healthStatus).toBe('监测中')
    alive.clear()
    await wait(65_000)
    // Failed, passed, failed: the check that passed in between starts the count again, so no new
    // search begins.
    expect(state()).toMatchObject({ phase: 'health_watching', healthStatus: '检测失败' })
    expect(probes()).toEqual(['https://d1.example'])
  })
})

test('a shell without any configured origin talks to the page’s own', async () => {
  vi.stubEnv('VITE_MAIN_ORIGIN', '')
  vi.stubEnv('VITE_DOMESTIC_ORIGINS', '')
  vi.stubEnv('VITE_OVERSEAS_ORIGINS', '')
  const { ready, chosen, state } = await start()
  expect(ready).toHaveBeenCalledWith('/api')
  expect(chosen).toHaveBeenCalledOnce()
  // The page's own origin is not https here and normalizes to null. Nothing is stored or watched
  // then, which leaves the phase at "ready", but the event is still sent.
  expect(state()).toMatchObject({ phase: 'ready', selectedOrigin: null })
  expect(localStorage.getItem(KEY)).toBeNull()
})
