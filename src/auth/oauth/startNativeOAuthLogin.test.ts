/*
 * Takes the native sign-in through a fake shell: `start` brings it to the provider's page, then
 * each test emits app events and moves fake timers until the result settles.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { answer } from '#/test/answer'
import { fakeShell, type FakeShell } from '#/test/fakeShell'

const CALLBACK = 'com.mivo.mivoai://oauth-callback'
let shell: FakeShell

async function start() {
  vi.useFakeTimers()
  shell = fakeShell()
  // The provider's address is this very page with a hash, so going there does not unload the test.
  // The flow sets it after adding its listeners, so once the hash shows, events can be emitted.
  answer({
    'POST /auth/oauth/authurl': { url: `${window.location.href}#provider` },
    'POST /apk/attribution': { found: false },
  })
  const { startNativeOAuthLogin } = await import('./startNativeOAuthLogin')
  const result = startNativeOAuthLogin({ provider: 'google', locale: 'en', nextPath: '/en' })
  await vi.waitFor(() => expect(window.location.hash).toBe('#provider'), 10_000)
  // In an object, else the caller would wait for the result itself.
  return { result }
}

// A hash left over would end the next wait in `start` before that flow listens.
afterEach(() => {
  window.location.hash = ''
})

test.each([
  [`${CALLBACK}?status=0&token=T`, { ok: true, token: 'T' }],
  [`${CALLBACK}?token=old#token=T`, { ok: true, token: 'T' }],
  [`${CALLBACK}?status=1&error=Denied`, { ok: false, errorMessage: 'Denied' }],
  [`${CALLBACK}?status=0`, { ok: false, errorMessage: '' }],
])('%s brings %j', async (url, expected) => {
  const { result } = await start()
  // The first link is no callback and is ignored. Resuming starts the grace of 1500 ms, so a
  // callback after 1400 ms still counts.
  shell.emit('App.appUrlOpen', { url: 'com.mivo.mivoai://elsewhere?token=X' })
  shell.emit('App.resume')
  await vi.advanceTimersByTimeAsync(1400)
  shell.emit('App.appUrlOpen', { url })
  expect(await result).toEqual(expected)
})

test('coming back without an answer gives up after a moment', async () => {
  const { result } = await start()
  shell.emit('App.resume')
  await vi.advanceTimersByTimeAsync(1600)
  expect(await result).toEqual({ ok: false, cancelled: true })
})
