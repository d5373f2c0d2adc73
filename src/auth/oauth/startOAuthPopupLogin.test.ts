/*
 * Tests both ends of the popup sign-in: the page that opens the window and waits, and the script
 * that hands the result over from the callback page. The opening side gets a plain object as its
 * popup, and results reach it as dispatched events. The callback side runs as script text in the
 * test's own window, with its name, address and session storage set up beforehand.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { answer, json, refusal } from '#/test/answer'
import {
  handOverScript,
  OAUTH_POPUP_BROADCAST_CHANNEL,
  OAUTH_POPUP_MARK_KEY,
  OAUTH_POPUP_MESSAGE_TYPE,
  OAUTH_POPUP_NAME,
  OAUTH_POPUP_RESULT_STORAGE_KEY as KEY,
} from './oauthPopup'
import { startOAuthPopupLogin } from './startOAuthPopupLogin'

const start = () => startOAuthPopupLogin({ provider: 'google', locale: 'en', nextPath: '/en' })
const backend = (authUrl: unknown) =>
  answer({ 'POST /apk/attribution': { found: false }, 'POST /auth/oauth/authurl': authUrl })

const popup = { closed: false, close: vi.fn(), location: { href: '' } }
const open = vi.fn((): typeof popup | null => popup)

beforeEach(() => {
  // The object is shared by the tests. An address left in it would let `startAtProvider` go on
  // before the new flow has reached the provider.
  Object.assign(popup, { closed: false, location: { href: '' } })
  vi.stubGlobal('open', open)
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] })
})
afterEach(() => {
  vi.clearAllMocks()
  // The hand-over works only in a window with the popup's name, so a name left behind would make
  // the ordinary tab of the last test count as a popup.
  window.name = ''
})

/** Starts a flow and waits until the popup stands on the provider's page. */
async function startAtProvider() {
  const mock = backend({ url: 'https://provider.example/sign-in' })
  const result = start()
  await vi.waitFor(
    () => expect(popup.location.href).toBe('https://provider.example/sign-in'),
    10_000,
  )
  return { result, mock }
}

/**
 * A browser raises `storage` only in the other documents of an origin, not in the one that writes,
 * so the event is dispatched by hand.
 */
const tell = (message: object) =>
  window.dispatchEvent(new StorageEvent('storage', { key: KEY, newValue: JSON.stringify(message) }))

test('a blocked popup fails at once, without a request', async () => {
  open.mockReturnValueOnce(null)
  const mock = backend({ url: 'https://provider.example' })
  expect(await start()).toEqual({ ok: false, errorMessage: 'Popup blocked by browser' })
  expect(mock).not.toHaveBeenCalled()
})

// The refusal's own message is passed on. The other two answers succeed but give no usable
// address: one has none, the other has a protocol that is neither http nor https.
test.each([
  [() => json(refusal(503, 'Google is asleep'), 503), 'Google is asleep'],
  [{}, 'OAuth URL is empty'],
  [{ url: 'javascript:alert(1)' }, 'OAuth URL is empty'],
])('without a page to go to the popup closes again (%#)', async (authUrl, errorMessage) => {
  backend(authUrl)
  expect(await start()).toEqual({ ok: false, errorMessage })
  expect(popup.close).toHaveBeenCalled()
})

test('takes a token from a result of its own origin, once, and leaves none behind', async () => {
  localStorage.setItem(KEY, 'of an earlier flow')
  const { result, mock } = await startAtProvider()
  expect(localStorage.getItem(KEY)).toBeNull()
  const sent = JSON.parse(String(mock.mock.calls.at(-1)![1]!.body)) as object
  expect(sent).toEqual({
    provider: 'google',
    callback: `${window.location.origin}/en/auth/oauth-popup-callback`,
    affiliateCode: window.location.hostname,
    source: 'web',
  })

  // Neither of the next two may settle the flow: the first comes from another origin, the second
  // has another type.
  const message = { type: OAUTH_POPUP_MESSAGE_TYPE, ok: true, token: 'foreign' }
  window.dispatchEvent(new MessageEvent('message', { origin: 'https://x.example', data: message }))
  tell({ type: 'another', ok: true, token: 'other' })
  localStorage.setItem(KEY, 'result')
  // The poll sees the closed window after about 400 ms and starts the grace of 1000 ms, so a
  // result at 1300 ms comes just before the cancellation.
  popup.closed = true
  await vi.advanceTimersByTimeAsync(1300)
  tell({ ...message, token: 'T', mark: sessionStorage.getItem(OAUTH_POPUP_MARK_KEY) })
  // By now the first result has removed the listeners, so this one changes nothing.
  tell({ ...message, ok: false })

  expect(await result).toEqual({ ok: true, token: 'T', isDoubtful: false })
  expect(localStorage.getItem(KEY)).toBeNull()
  // Settling has to clear the limit, the poll and the grace.
  expect(vi.getTimerCount()).toBe(0)
})

// A missing mark and a wrong one are treated alike: the token is still given, but flagged. The set
// ends with one entry because the second start finds a mark in session storage and leaves it
// there.
test('a result without the mark of this tab is doubtful; pressing again keeps the mark', async () => {
  const marks = new Set<string | null>()
  for (const mark of [undefined, 'guessed']) {
    const { result } = await startAtProvider()
    marks.add(sessionStorage.getItem(OAUTH_POPUP_MARK_KEY))
    tell({ type: OAUTH_POPUP_MESSAGE_TYPE, ok: true, token: 'T', mark })
    expect(await result).toMatchObject({ isDoubtful: true })
    Object.assign(popup, { location: { href: '' } })
  }
  expect(marks.size).toBe(1)
  expect([...marks][0]).toMatch(/\d{6}/)
})

test('a popup closed by hand cancels after a grace, a forgotten one after five minutes', async () => {
  const closed = await startAtProvider()
  const settled = vi.fn()
  void closed.result.then(settled)
  popup.closed = true
  // Closing is noticed at about 400 ms and the grace ends at about 1400 ms: nothing has happened
  // after 1000 ms, and 400 ms later the flow is cancelled.
  await vi.advanceTimersByTimeAsync(1000)
  expect(settled).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(400)
  expect(settled).toHaveBeenCalledWith({ ok: false, cancelled: true })

  // Still marked as closed, the popup would end the second flow through the grace and not through
  // the limit.
  popup.closed = false
  const forgotten = await startAtProvider()
  await vi.advanceTimersByTimeAsync(300_000)
  expect(await forgotten.result).toEqual({ ok: false, cancelled: true })
  expect(popup.close).not.toHaveBeenCalled()
})

const runHandOver = () => {
  // The text as it stands in the static page: whatever it needs beside itself would be missing.
  new Function(handOverScript)()
}

test('the callback page hands its result over in both ways and closes', async () => {
  window.name = OAUTH_POPUP_NAME
  const close = vi.fn()
  vi.stubGlobal('close', close)
  window.history.replaceState(null, '', '/en/auth/oauth-popup-callback?status=1&error=Denied')
  sessionStorage.setItem(OAUTH_POPUP_MARK_KEY, 'copy')
  const channel = new BroadcastChannel(OAUTH_POPUP_BROADCAST_CHANNEL)
  // Listening starts before the script runs, since a channel keeps no messages for later. The
  // script posts through a channel object of its own, as none hears what it sends itself.
  const heard = new Promise((resolve) => {
    channel.onmessage = ({ data }) => resolve(data)
  })
  runHandOver()
  const message = {
    type: OAUTH_POPUP_MESSAGE_TYPE,
    ok: false,
    errorMessage: 'Denied',
    mark: 'copy',
  }
  expect(await heard).toEqual(message)
  expect(localStorage.getItem(KEY)).toBe(JSON.stringify(message))
  expect(close).toHaveBeenCalled()
  channel.close()
})

test('opened in an ordinary tab it tells nobody', () => {
  window.history.replaceState(null, '', '/en/auth/oauth-popup-callback?token=T')
  runHandOver()
  expect(localStorage.getItem(KEY)).toBeNull()
})
