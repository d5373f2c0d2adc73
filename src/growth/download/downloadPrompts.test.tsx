/*
 * Tests the rule that spots a phone maker's browser, then the two prompts that depend on it. The
 * prompts are rendered at a route and driven through the user store, the router and clicks, while
 * the storage keys are checked by their literal names, so renaming a key in the components breaks
 * these tests.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { renderAt } from '#/test/renderAt'
import { GuestDownloadPopup } from './GuestDownloadPopup'
import { IncompatibleBrowserPrompt } from './IncompatibleBrowserPrompt'
import { isOemBrowser } from './isOemBrowser'

/**
 * Without a brand the list still has one entry, whose brand is undefined.
 */
const agent = (userAgent: string, brand?: string) =>
  vi.stubGlobal('navigator', { userAgent, userAgentData: { brands: [{ brand }] } })

// The two spaces in `Mi  Browser` are taken by `\s*`; `Gemi Browser` fails because `\bmi` wants a
// word to begin there.
test.each([
  ['Mozilla/5.0 XiaoMi/MiuiBrowser/17.1', undefined, true],
  ['Mozilla/5.0 huaweibrowser/14', undefined, true],
  ['Mozilla/5.0 Chrome/120', 'Mi  Browser', true],
  ['Mozilla/5.0 Chrome/120', 'Gemi Browser', false],
  ['', undefined, false],
])('"%s" of the brand %s is a phone maker’s browser: %s', (userAgent, brand, expected) => {
  agent(userAgent, brand)
  expect(isOemBrowser()).toBe(expected)
})

const popup = () => screen.queryByRole('dialog', { name: '下载 App' })

test('a guest is shown the app once, until signing in', async () => {
  const first = renderAt('/en/community', <GuestDownloadPopup />)
  expect(localStorage.getItem('mivoai_guest_first_visit_popup_shown')).toBe('1')
  await waitFor(() => expect(popup()).not.toBeNull())
  act(() => useUserStore.getState().setAuth({ id: 1 }, 'token'))
  expect(popup()).toBeNull()
  // A guest again, but the popup has been shown, so it stays away.
  act(() => useUserStore.getState().clearAuth())
  expect(popup()).toBeNull()
  first.unmount()

  renderAt('/en/community', <GuestDownloadPopup />)
  // Lets pending imports finish, or the popup could be missing just because its code is late.
  await act(() => vi.dynamicImportSettled())
  expect(popup()).toBeNull()
})

test('the way out of a phone maker’s browser keeps where the visitor came from', async () => {
  window.history.replaceState(null, '', '/en/creation?forceOemBrowser=1&utm_source=own')
  localStorage.setItem('mivoai_utm_attribution', '{"utm_source":"old","channel_code":" c1 "}')
  const copied = vi.fn(async () => {})
  // This user agent is no phone maker's: the switch in the address opens the dialog. It also
  // counts as a phone, hence `auto_download=1` below.
  vi.stubGlobal('navigator', { userAgent: 'Android', clipboard: { writeText: copied } })
  const { router } = renderAt('/en/creation', <IncompatibleBrowserPrompt />)
  fireEvent.click(await screen.findByRole('button', { name: 'Copy link' }))
  const here = `${window.location.origin}/en/creation`
  expect(copied).toHaveBeenCalledWith(`${here}?utm_source=own&channelCode=c1`)

  await act(() => router.navigate('/en/community'))
  expect(screen.queryByRole('dialog')).toBeNull()
  await act(() => router.navigate('/en/creation/'))
  fireEvent.click(screen.getByRole('button', { name: 'Download App' }))
  // The download path has no source of its own, so the stored `old` is used, where the copied link
  // kept `own`.
  expect(router.state.location).toMatchObject({
    pathname: '/en/download',
    search: '?auto_download=1&utm_source=old&channelCode=c1',
  })
  expect(sessionStorage.getItem('mivoai_incompatible_browser_dismissed')).toBe('1')
})
