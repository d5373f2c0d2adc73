/*
 * Starts the install reporter and the campaign reader against a fake shell, with faked time. Each
 * start imports both components anew after a module reset, so their module-level promises are gone
 * as on a fresh page, while localStorage carries over between the starts of one test. The outcome
 * is read from one shared mock, from the marks in localStorage and from the names of the calls
 * that the shell got.
 */
import { act, render } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { fakeShell } from '#/test/fakeShell'

const install = vi.fn()
const MARK = 'mivoai_app_install_reported'

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetModules()
  // The bridge's code stays from start to start and says that it knows the plugins.
  vi.spyOn(console, 'warn').mockImplementation(() => {})
  install.mockReset()
  window.WebSDK = { track: { appInstall: install } }
})

/** A start of the installed app with this in the clipboard. */
async function start(value: string, platform: 'android' | 'ios' = 'ios', utm: object = {}) {
  const answers = { 'Clipboard.read': { value }, 'InjectedUtmPlugin.readInjectedUtm': utm }
  const { calls } = fakeShell({ platform, answers })
  const { AppInstallReporter } = await import('./AppInstallReporter')
  const { InjectedUtmReader } = await import('./InjectedUtmReader')
  render(
    <>
      <AppInstallReporter />
      <InjectedUtmReader />
    </>,
  )
  // The first look for the tracking script comes after 100 ms, so 150 ms covers it, but not a
  // second one at 200 ms.
  await act(() => vi.advanceTimersByTimeAsync(150))
  return calls.map(([name]) => name)
}

// The prefix counts only at the very start and in its own case; what follows it is trimmed. An
// install without a trace is still told, with the flag 0.
test.each([
  ['mivoai-trace: t-1 ', 't-1'],
  ['mivoai-trace:', ''],
  ['MIVOAI-trace:t-1', ''],
  ['see mivoai-trace:t-1', ''],
])('an install with "%s" in the clipboard is told once, with the trace "%s"', async (text, id) => {
  await start(text)
  expect(install).toHaveBeenCalledWith({ trace_id: id, attribution_flag: id ? 1 : 0 })
  // Forgets the promise of the first start, so only the mark in localStorage can stop a second
  // report. The mark is checked before the clipboard is read.
  vi.resetModules()
  expect(await start(text)).not.toContain('Clipboard.read')
  expect(install).toHaveBeenCalledOnce()
})

test.each([
  [9800, 1],
  [10_300, 0],
])('a tracking script that comes after %i ms is told of %i installs', async (late, count) => {
  delete window.WebSDK
  await start('')
  // The start has used up 150 ms. A script that comes at 9800 ms is found by the look at 9900; the
  // last look is at 10,000, so one at 10,300 is too late and leaves no mark.
  await vi.advanceTimersByTimeAsync(late - 150)
  window.WebSDK = { track: { appInstall: install } }
  await vi.advanceTimersByTimeAsync(1000)
  expect(install).toHaveBeenCalledTimes(count)
  expect(localStorage.getItem(MARK)).toBe(count ? '1' : null)
})

test.each([
  ['android', { found: true, utm_source: ' ', channel_code: ' c-7 ' }, 'c-7'],
  ['android', { found: true, utm_source: ' ' }, undefined],
  ['android', { found: false, channel_code: 'c-7' }, undefined],
  ['ios', { found: true, channel_code: 'c-7' }, undefined],
] as const)(
  'the %s shell that carries %j leaves the channel %s',
  async (platform, utm, channel) => {
    await start('', platform, utm)
    const stored = JSON.parse(localStorage.getItem('mivoai_utm_attribution') ?? '{}')
    expect(stored.channel_code).toBe(channel)
  },
)
