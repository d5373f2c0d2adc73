/*
 * Tests the update dialog against a fake phone shell and a fake backend, with the clock fixed
 * shortly before midnight. `mount` prepares both, renders, waits for the answer and hands back
 * what was sent. The tests then look at the dialog and at local storage, where a mention is noted
 * as version code and day. Within a test the views are unmounted by hand, so that storage is what
 * links one start to the next.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { answer } from '#/test/answer'
import { fakeShell } from '#/test/fakeShell'

fakeShell()
/**
 * A static import would be evaluated before fakeShell() above has run; awaiting it here puts the
 * shell in place before the module loads.
 */
const { default: AppUpdateModal } = await import('./AppUpdateModal')

const version = {
  hasUpdate: true,
  updateUrl: 'https://a.example/app',
  forceUpdate: false,
  latestVersionCode: 12,
  latestVersion: '1.2.0',
  content: 'Faster\nNicer',
}

/** Time for the shell's search for a backend, which loads with the first request, and the answer. */
const settle = () =>
  act(async () => {
    await vi.dynamicImportSettled()
    // Timers are faked, so waiting in real time would not move them; advancing by 0 ms runs what
    // is due and lets pending promises go on.
    await vi.advanceTimersByTimeAsync(0)
  })

async function mount(update: object, build: unknown = { build: '7' }) {
  fakeShell({ answers: { 'App.getInfo': build } })
  const backend = answer({ 'POST /apk/update': update })
  const view = render(<AppUpdateModal />)
  await settle()
  // Takes for granted that a request was made and throws without one, which is why the browser
  // test renders by itself.
  const body = backend.mock.lastCall![1]!.body as string
  return { ...view, sent: JSON.parse(body) as unknown }
}

const dialog = () => screen.queryByRole('dialog')

beforeEach(() => {
  // Month 0 is January. At 23:30 local time the next day is half an hour off.
  vi.useFakeTimers({ now: new Date(2026, 0, 9, 23, 30) })
})

// Four starts: 12 on the 9th is shown and noted, 12 again the same day is not, 13 the same day is,
// because the code differs, and 13 at 00:01 on the 10th is shown again, because the day differs.
test('a version that can wait is mentioned once a day', async () => {
  const first = await mount(version)
  expect(first.sent).toEqual({ platform: 'android', currentVersionCode: 7 })
  expect(dialog()!.textContent).toContain('发现新版本最新版本 v1.2.0')
  expect(localStorage.getItem('mivo:app-update-shown')).toBe('12:2026-01-09')
  first.unmount()

  const again = await mount(version)
  expect(dialog()).toBeNull()
  again.unmount()

  const newer = await mount({ ...version, latestVersionCode: 13 })
  fireEvent.click(screen.getByText('稍后再说'))
  expect(dialog()).toBeNull()
  newer.unmount()

  vi.setSystemTime(new Date(2026, 0, 10, 0, 1))
  await mount({ ...version, latestVersionCode: 13 })
  expect(dialog()).not.toBeNull()
})

test('an answer that comes too late to be seen is not counted as mentioned', async () => {
  fakeShell()
  // Replaced by the real resolver when the backend is called, so the request has to be out before
  // reply() has any effect.
  let reply = (_update: unknown) => {}
  const backend = answer({
    'POST /apk/update': () => new Promise((resolve) => (reply = resolve)),
  })
  const { unmount } = render(<AppUpdateModal />)
  await settle()
  expect(backend).toHaveBeenCalledOnce()
  unmount()
  reply(version)
  await settle()
  expect(localStorage.getItem('mivo:app-update-shown')).toBeNull()
})

test('a forced one comes every time and cannot be put off', async () => {
  const open = vi.fn()
  vi.stubGlobal('open', open)
  // Both starts fall on the same day; the second still shows the dialog, and the empty storage at
  // the end proves that a forced update leaves no mention.
  for (let start = 0; start < 2; start++) {
    const view = await mount({ ...version, forceUpdate: true, title: 'Update' })
    expect(screen.getByRole('dialog', { name: 'Update' })).toBeDefined()
    expect(screen.queryByText('稍后再说')).toBeNull()
    fireEvent.click(screen.getByText('立即更新'))
    // The backdrop gets a full press, mouse down and click, since either alone might not count as
    // one for the modal.
    fireEvent.mouseDown(screen.getByRole('presentation'))
    fireEvent.click(screen.getByRole('presentation'))
    expect(dialog()).not.toBeNull()
    view.unmount()
  }
  expect(open).toHaveBeenCalledWith('https://a.example/app', '_blank', 'noopener,noreferrer')
  expect(localStorage).toHaveLength(0)
})

// Each change alone is enough for silence: no update, or an update without an address to get it
// from.
test.each([{ hasUpdate: false }, { updateUrl: '' }])('nothing to say: %o', async (change) => {
  await mount({ ...version, ...change })
  expect(dialog()).toBeNull()
})

test('a shell that does not know its build counts as the first', async () => {
  const { sent } = await mount(version, { rejects: 'No such plugin' })
  expect(sent).toMatchObject({ currentVersionCode: 1 })
})

test('a browser asks nothing', async () => {
  const backend = answer({})
  // Without this bridge on the window the page counts as a browser, and no request goes out.
  Object.assign(window, { androidBridge: undefined })
  render(<AppUpdateModal />)
  await settle()
  expect(backend).not.toHaveBeenCalled()
})
