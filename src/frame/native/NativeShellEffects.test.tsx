/*
 * Runs NativeShellEffects against a fake phone shell that answers plugin calls, records them and
 * emits native events. `open` mounts the effects at an address and returns helpers to press back
 * and to read the path and the calls. Time is faked, because leaving the app depends on the gap
 * between two presses.
 */
import { act, renderHook } from '@testing-library/react'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from '#/core/session/useUserStore'
import { fakeShell } from '#/test/fakeShell'
import { renderAt } from '#/test/renderAt'
import { setAppMessage } from '#/ui/feedback'
import { useLayer } from '#/ui/layers/useLayer'

const answers = { 'BottomHeightPlugin.getCurrentBottomHeight': { height: 24 } }
// The shell must stand before the component's module is evaluated; a static import would run ahead
// of this call, hence the dynamic one below.
fakeShell()
const { default: NativeShellEffects } = await import('./NativeShellEffects')

const info = vi.fn()
const ui = () => useUIStore.getState()
const root = document.documentElement

/** Opens a page in the shell; `back()` is a press of the phone's back button. */
async function open(address: string, platform: 'android' | 'ios' = 'android') {
  const shell = fakeShell({ platform, answers })
  const page = renderAt(address, <NativeShellEffects />)
  // Lets the plugin promises settle, so that the listeners are there before a test emits anything.
  await act(() => vi.advanceTimersByTimeAsync(0))
  return {
    ...page,
    shell,
    path: () => page.router.state.location.pathname,
    calls: () => shell.calls.map(([name]) => name),
    back: (canGoBack = false) => act(async () => shell.emit('App.backButton', { canGoBack })),
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('history', { length: 1 })
  info.mockReset()
  setAppMessage({ info, success: info, error: info, warning: info })
  useUserStore.setState({ accessToken: null, isAuthenticated: false })
  // `true` replaces the whole state instead of merging, so no overlay of one test stays open in
  // the next.
  useUIStore.setState(useUIStore.getInitialState(), true)
})

test('one press closes one overlay, in a fixed order', async () => {
  // Clears its own entry in the store; otherwise the next press would find the viewer again.
  const closeViewer = vi.fn(() => ui().setCloseInPageMediaViewer(null))
  const { back, path } = await open('/en/works-wall')
  ui().showLoginModal()
  ui().showAuthRecoveryModal()
  ui().showDailyCheckinModal()
  ui().showLoginPromptDrawer()
  ui().setCloseInPageMediaViewer(closeViewer)
  // `layer` is assigned on the next line, before a press can call this. Unmounting takes the layer
  // out, so the following press reaches what lies below it.
  const closeLayer = vi.fn(() => layer.unmount())
  const layer = renderHook(() => useLayer(true, closeLayer))

  await back()
  await back()
  // After two presses the recovery modal still stands: it takes them without closing, and the
  // check-in beneath stays too.
  expect(ui()).toMatchObject({ isAuthRecoveryModalOpen: true, isDailyCheckinModalOpen: true })
  ui().hideAuthRecoveryModal()
  await back()
  expect(ui()).toMatchObject({ isLoginModalOpen: false, isLoginPromptDrawerOpen: true })
  await back()
  expect(ui().isLoginPromptDrawerOpen).toBe(false)
  expect(closeLayer).not.toHaveBeenCalled()
  await back()
  expect(closeLayer).toHaveBeenCalledOnce()
  // What lies over the check-in, such as the news of its coins, closes before it does.
  expect(ui().isDailyCheckinModalOpen).toBe(true)
  await back()
  expect(ui().isDailyCheckinModalOpen).toBe(false)
  expect(closeViewer).not.toHaveBeenCalled()
  await back()
  expect(closeViewer).toHaveBeenCalledOnce()
  expect(path()).toBe('/en/works-wall')
  await back()
  expect(path()).toBe('/en/creation')
})

test('a prompt drawer that someone signed in cannot see does not take the press', async () => {
  useUserStore.setState({ accessToken: 'T', isAuthenticated: true })
  ui().showLoginPromptDrawer()
  const { back, path } = await open('/en/community')
  await back()
  // A single press reached the page, so the unseen drawer cost none.
  expect([ui().isLoginPromptDrawerOpen, path()]).toEqual([false, '/en/creation'])
})

test('an open sidebar closes only where it is in view', async () => {
  const sidebar = document.body.appendChild(document.createElement('div'))
  sidebar.className = 'pc-sidebar'
  ui().setIsDesktop(false)
  const { back, path } = await open('/en/community')
  await back()
  expect([ui().isSidebarOpen, path()]).toEqual([false, '/en/community'])
  ui().setSidebarOpen(true)
  // The flag stays true but the element is not displayed, so the press passes it by and moves the
  // page.
  sidebar.style.display = 'none'
  await back()
  expect([ui().isSidebarOpen, path()]).toEqual([true, '/en/creation'])
  sidebar.remove()
})

test('the home tab leaves the app with the second of two quick presses', async () => {
  const { back, calls, path } = await open('/en/works-wall/')
  await back()
  expect([path(), info.mock.calls]).toEqual(['/en/creation', []])
  await back()
  expect(info.mock.calls).toEqual([['再次返回退出应用']])
  // At 2000 ms the earlier press has lapsed and the next one only shows the message again; at 1999
  // ms, below, it still counts and the app closes.
  vi.advanceTimersByTime(2000)
  await back()
  expect(info).toHaveBeenCalledTimes(2)
  vi.advanceTimersByTime(1999)
  await back(true)
  expect(calls()).toContain('App.exitApp')
})

test('deeper pages go back while there is anything to go back to', async () => {
  const { router, back, path } = await open('/en/creation')
  await act(() => router.navigate('/en/creation/tasks'))
  await back()
  // The message came because there was nothing to go back to. No time has passed since, yet with
  // `canGoBack` true the second press steps back.
  expect([path(), info.mock.calls.length]).toEqual(['/en/creation/tasks', 1])
  await back(true)
  expect(path()).toBe('/en/creation')
})

test('what the shell covers at the bottom stays free, until the frame goes', async () => {
  const { shell, unmount, calls } = await open('/en/creation')
  expect([ui().bottomHeight, root.style.getPropertyValue('--bottom-height')]).toEqual([24, '24px'])
  shell.emit('BottomHeightPlugin.bottomHeightChanged', { height: 48 })
  expect([ui().bottomHeight, root.style.getPropertyValue('--bottom-height')]).toEqual([48, '48px'])

  unmount()
  await vi.advanceTimersByTimeAsync(0)
  expect(calls()).toContain('BottomHeightPlugin.stopListening')
  // An event after the frame has gone changes nothing: the height stays at 48.
  shell.emit('BottomHeightPlugin.bottomHeightChanged', { height: 0 })
  expect(ui().bottomHeight).toBe(48)
})

test('the status bar turns dark on both platforms, the rest is for Android alone', async () => {
  const android = await open('/en/creation')
  expect(android.shell.calls.filter(([name]) => name.startsWith('StatusBar'))).toEqual([
    ['StatusBar.setStyle', { style: 'DARK' }],
    ['StatusBar.setBackgroundColor', { color: '#0B0B14' }],
    ['StatusBar.setOverlaysWebView', { overlay: false }],
  ])
  android.unmount()
  await vi.advanceTimersByTimeAsync(0)
  const ios = await open('/en/works-wall', 'ios')
  // The full list of calls is compared, so this also rules out bottom-height calls on iOS.
  expect(ios.calls()).toEqual(['StatusBar.setStyle'])
  await ios.back()
  expect(ios.path()).toBe('/en/works-wall')
})

test('a failing plugin is logged and nothing else', async () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  const failing = { 'BottomHeightPlugin.startListening': { rejects: 'No such plugin' } }
  // `open` hands this same object to the shell it makes, so the failure is in place for the next
  // line.
  Object.assign(answers, failing)
  await open('/en/creation')
  expect(log.mock.calls).toEqual([
    ['Failed to initialize BottomHeightPlugin:', new Error('No such plugin')],
  ])
  // The height is read by a call of its own, so the rejected start does not cost it.
  expect(ui().bottomHeight).toBe(24)
})
