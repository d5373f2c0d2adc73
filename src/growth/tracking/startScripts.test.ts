/*
 * Runs the plain scripts of the public folder in the test's window and checks what they request,
 * load, store and hand to the tracking objects. They are not imported but run from their source
 * text, with settings given through a replaced `document.currentScript`. Results are therefore
 * read from mocks on the window, from script elements and from storage. Time is faked, so each
 * wait in a script passes only when a test moves the clock.
 */
import { readFileSync } from 'node:fs'
import { beforeEach, expect, test, vi } from 'vitest'
import { answer, json, refusal } from '#/test/answer'

const CONFIG = 'mivoai_encrypted_config'
const webInit = vi.fn()
const landingInit = vi.fn()
/**
 * The bare script element from the setup has no address and shows up here as null.
 */
const loaded = () =>
  [...document.querySelectorAll('script')].map((script) => script.getAttribute('src'))

/** Runs a file of `public/scripts/` as the page does, with its settings. */
function run(file: string, settings: Record<string, string> = {}) {
  const value = { dataset: settings }
  // It has to be configurable, as a later run in the same test defines it again.
  Object.defineProperty(document, 'currentScript', { configurable: true, value })
  // The text becomes the body of a function, so its top-level declarations stay local and a file
  // can run more than once in a test. The path is relative, so the tests must be started from the
  // project's root.
  new Function(readFileSync(`public/scripts/${file}.js`, 'utf8'))()
}

/**
 * Without a value the request succeeds but brings no configuration, which is a different case from
 * the refusal below.
 */
const config = (value?: string) => ({
  'GET /ad/sdk-config': value === undefined ? {} : { dc: { data: value } },
})
const noConfig = { 'GET /ad/sdk-config': () => json(refusal(503, 'Down'), 503) }

const { happyDOM } = window as unknown as { happyDOM: { settings: Record<string, boolean> } }
// Scripts of other hosts are taken for loaded, without a line about each.
happyDOM.settings.handleDisabledFileLoadingAsSuccess = true

beforeEach(() => {
  vi.useFakeTimers()
  vi.spyOn(console, 'log').mockImplementation(() => {})
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  document.head.innerHTML = '<script></script>'
  window.history.replaceState(null, '', '/en')
  webInit.mockReset()
  landingInit.mockReset()
  // Both objects are there before a script runs, so `init` can be called although nothing is
  // really loaded.
  Object.assign(window, { WebSDK: { init: webInit }, LandingSDK: { init: landingInit } })
  Object.assign(window, { __MIVO_RUNTIME_CONFIG__: undefined, gtag: undefined })
})

const shellPage = { nativeShell: true, domainRoutingEnabled: true, defaultApiBaseUrl: '/base/' }
const asked = (mock: ReturnType<typeof answer>) => mock.mock.calls.map(([url]) => String(url))

test('both tracking scripts are told the app, the channel and the configuration', async () => {
  // The channel in the address wins over the stored "c-2", and its encoded spaces are trimmed
  // away. The web script's own page views and clicks are switched off, as PageViewTracker and
  // PageClickTracker report those.
  window.history.replaceState(null, '', '/en?channelCode=%20c-1%20')
  localStorage.setItem('mivoai_utm_attribution', '{"channel_code":"c-2"}')
  answer(config('opaque'))
  run('tracking-init', { appId: 'app', eventsUrl: '/events' })
  await vi.advanceTimersByTimeAsync(50)
  const told = { appId: 'app', channel: 'c-1', encryptedConfig: 'opaque' }
  expect(webInit).toHaveBeenCalledWith({
    ...told,
    uid: '',
    disableAutoEvents: ['app_page_view', 'page_click'],
  })
  expect(landingInit).toHaveBeenCalledWith({ ...told, batch: false })
  // No analytics service is set up, so nothing of one is loaded.
  expect(loaded()).toEqual(['/scripts/landing-sdk-v2.0.0.js', '/scripts/web-sdk-v1.1.8.js', null])
})

test('a failed request falls back on the last configuration, an empty answer clears it', async () => {
  const initsAfter = async (routes: Record<string, unknown>) => {
    // Only the calls are forgotten here. The stored configuration must last from one run to the
    // next, as the order of the steps below builds on it.
    webInit.mockClear()
    answer(routes)
    run('tracking-init')
    await vi.advanceTimersByTimeAsync(50)
    return webInit.mock.calls.map(([given]) => given.encryptedConfig as string)
  }
  expect(await initsAfter(noConfig)).toEqual([])
  expect(await initsAfter(config('first'))).toEqual(['first'])
  expect(await initsAfter(noConfig)).toEqual(['first'])
  // The empty answer overwrites "first" with an empty value. So the failed request after it finds
  // nothing to fall back on, and `init` is not called.
  expect(await initsAfter(config())).toEqual([])
  expect(JSON.parse(localStorage.getItem(CONFIG)!)).toMatchObject({ value: '' })
  expect(await initsAfter(noConfig)).toEqual([])
})

test('a browser waits in vain for a chosen backend, the phone shell for as long as it takes', async () => {
  Object.assign(window, { __MIVO_RUNTIME_CONFIG__: shellPage })
  const mock = answer({})
  run('tracking-init')
  await vi.advanceTimersByTimeAsync(3400)
  expect(mock).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(100)
  run('tracking-init')
  // The address is set before the event is sent, so whoever the event wakes can read it. Moving
  // the clock by 0 ms then only lets pending promises go on.
  window.__MIVO_API_BASE_URL__ = 'https://b.test/api'
  window.dispatchEvent(new Event('mivo:domain-routing-ready'))
  await vi.advanceTimersByTimeAsync(0)
  // One base ends in a slash and the other does not; both give a single slash before the path.
  expect(asked(mock)).toEqual(['/base/ad/sdk-config', 'https://b.test/api/ad/sdk-config'])
  // The setup does not reset this address, so left behind it would reach the later tests.
  delete window.__MIVO_API_BASE_URL__
})

test('an analytics tag is loaded with its id and sees no sign-in', async () => {
  // Only the campaign may reach `page_location`: the token in the query and the one after the hash
  // must both be gone.
  window.history.replaceState(null, '', '/en?utm_source=a&token=SECRET#access_token=SECRET')
  const mock = answer({ 'GET /settings/public/gaid': { value: 'G&1' } })
  run('tracking-init', { tagUrl: 'https://tag.test/tag.js', measurementId: 'G-0' })
  // `gtag` can be called before the tag has loaded, but this event is missing from the commands
  // checked below.
  expect(() => window.gtag!('event', 'login', {})).not.toThrow()
  await vi.advanceTimersByTimeAsync(0)
  expect(asked(mock)).toContain('/api/settings/public/gaid?app=')
  const tag = document.querySelector<HTMLScriptElement>('script[src^="https://tag.test"]')!
  // The id from the service, "G&1", is used rather than the "G-0" of the settings. It is encoded
  // in the address but goes into the commands as it is.
  expect(tag.src).toBe('https://tag.test/tag.js?id=G%261')
  tag.dispatchEvent(new Event('load'))
  window.gtag!('event', 'search', { keyword: 'cat' })
  const { dataLayer } = window as unknown as { dataLayer: ArrayLike<unknown>[] }
  // The first command is left unchecked. The others are only array-like, so they are turned into
  // arrays to be compared.
  expect(dataLayer.slice(1).map((command) => Array.from(command))).toEqual([
    ['config', 'G&1', { page_location: `${window.location.origin}/en?utm_source=a` }],
    ['event', 'search', { keyword: 'cat' }],
  ])
})

test('figures of sessions older than a week are cleared away', async () => {
  const day = 24 * 3600_000
  const prefix = '__web_sdk_session_metrics_v1__:'
  const entries = {
    [`${prefix}old`]: JSON.stringify({ savedAt: Date.now() - 8 * day }),
    [`${prefix}new`]: JSON.stringify({ savedAt: Date.now() - 6 * day }),
    [`${prefix}undated`]: '{}',
    [`${prefix}broken`]: '{',
    other: JSON.stringify({ savedAt: 1 }),
  }
  for (const storage of [localStorage, sessionStorage]) {
    for (const [key, value] of Object.entries(entries)) storage.setItem(key, value)
  }
  answer(noConfig)
  run('tracking-init')
  // The clearing waits for about ten seconds: at 9900 ms the old entry is still there, at 10,000
  // ms it is gone.
  await vi.advanceTimersByTimeAsync(9900)
  expect(localStorage.getItem(`${prefix}old`)).not.toBeNull()
  await vi.advanceTimersByTimeAsync(100)
  for (const storage of [localStorage, sessionStorage]) {
    const left = Object.keys(entries).filter((key) => storage.getItem(key) !== null)
    // Only the first entry, eight days old, goes. Entries without a date or with broken JSON stay,
    // and so does a very old one under another prefix.
    expect(left).toEqual(Object.keys(entries).slice(1))
  }
})

test('a monitoring agent is set up and loaded only where there is a key for it', () => {
  const settings = { agentUrl: 'https://agent.test/a.js', collector: 'c.test', accountId: '1' }
  run('monitoring-init', settings)
  expect(loaded()).not.toContain(settings.agentUrl)
  run('monitoring-init', { ...settings, ingestKey: 'k' })
  expect(loaded()).toContain(settings.agentUrl)
  // The dotted text is a path through nested objects. The collector's own host is on the list of
  // requests that the agent leaves out.
  expect(window).toHaveProperty('MonitoringAgent.init.ajaxDenyList', ['c.test'])
})

test('events wait for who takes them, one report at a time', async () => {
  const answers: (() => void)[] = []
  // Each request stays open until the test calls its entry in `answers`, which decides when a
  // report ends.
  const fetch = vi.fn(() => new Promise<void>((done) => answers.push(done)))
  vi.stubGlobal('fetch', fetch)
  run('web-sdk-v1.1.8', { eventsUrl: '/events' })
  // Read after the run, since the object from the setup has neither `setUid` nor `track`.
  const sdk = window.WebSDK as unknown as {
    init: (settings: object) => void
    setUid: (uid: string) => void
    track: Record<string, (payload: object) => void>
  }
  const sent = () =>
    fetch.mock.calls.map((call) =>
      JSON.parse((call as unknown as [string, RequestInit])[1].body as string),
    )
  sdk.track.navigation!({ step: 1 })
  sdk.setUid('7')
  expect(fetch).not.toHaveBeenCalled()
  // Sends what has waited so far. The empty uid given here does not replace the "7" that was set
  // before.
  sdk.init({ appId: 'app', channel: 'c', uid: '' })
  sdk.track.pageClick!({ step: 2 })
  // The first report is still open, so both clicks wait and then go out together in the second
  // one.
  sdk.track.pageClick!({ step: 3 })
  expect(sent()).toEqual([
    {
      appId: 'app',
      channel: 'c',
      uid: '7',
      events: [{ name: 'navigation', payload: { step: 1 } }],
    },
  ])
  answers[0]!()
  await vi.advanceTimersByTimeAsync(0)
  expect(sent()[1].events.map((event: { payload: object }) => event.payload)).toEqual([
    { step: 2 },
    { step: 3 },
  ])
})
