/*
 * Runs the provider and its links in a memory router and reads the pending address from the page,
 * as a person would see it. A test opens an address, taps a link and then lets the slow screen
 * arrive, goes elsewhere or lets time pass. The route "/en/slow" waits for a promise that the test
 * resolves itself, so the state between tap and arrival can be looked at for as long as needed.
 */
import { act, fireEvent, render, screen } from '@testing-library/react'
import { createMemoryRouter, Outlet, RouterProvider } from 'react-router'
import { expect, test, vi } from 'vitest'
import { AppNavLink } from './AppNavLink'
import { NavigationTransitionProvider, useNavigationTransition } from './NavigationTransition'
import { setScreenPrefetch } from './prefetch/screenPrefetch'

/**
 * An output element has the role "status", by which pending() finds it.
 */
function Pending() {
  return <output>{useNavigationTransition().pendingHref ?? 'nothing'}</output>
}

/**
 * Shared by the links of every test, so a test that counts calls has to clear it first.
 */
const onNavigate = vi.fn()

/** Links to three places; "/en/slow" arrives when its code does. */
function open(address: string) {
  // The promise runs its function at once, so this placeholder is replaced before open returns.
  let arrive = () => {}
  const code = new Promise<object>((resolve) => {
    arrive = () => resolve({ Component: () => 'slow' })
  })
  const links = ['/en/community?tab=topic', '/en/community', '/en/slow']
  const frame = (
    <NavigationTransitionProvider locale="en">
      <Pending />
      {links.map((href) => (
        <AppNavLink key={href} href={href} prefetch={false} onNavigate={onNavigate}>
          {href}
        </AppNavLink>
      ))}
      <Outlet />
    </NavigationTransitionProvider>
  )
  const router = createMemoryRouter(
    [
      {
        element: frame,
        children: [
          { path: '/en/slow', lazy: () => code },
          { path: '*', element: null },
        ],
      },
    ],
    { initialEntries: [address] },
  )
  render(<RouterProvider router={router} />)
  return { router, arrive: () => act(async () => arrive()) }
}

/**
 * A name given as a string has to match in full: "/en/community" does not also find the link with
 * the query.
 */
const link = (name: string) => screen.getByRole('link', { name })
const pending = () => screen.getByRole('status').textContent
/**
 * The async act lets the router's promises and the state updates settle before the test goes on.
 */
const tap = (name: string) => act(async () => void fireEvent.click(link(name)))

test('a navigation is pending from the tap until its screen is there', async () => {
  const { router, arrive } = open('/en/creation')
  await tap('/en/slow')
  expect(pending()).toBe('/en/slow')
  expect(router.state.location.pathname).toBe('/en/creation')
  await arrive()
  expect(router.state.location.pathname).toBe('/en/slow')
  expect(pending()).toBe('nothing')
})

test('a navigation that leads elsewhere, or nowhere for 12 s, is no longer pending', async () => {
  const { router } = open('/en/creation')
  await tap('/en/slow')
  // The new location ends the pending state, although the code of "/en/slow" has still not come.
  await act(() => router.navigate('/en/other'))
  expect(pending()).toBe('nothing')

  // Has to come before the tap, so that the timeout the provider starts is a fake one.
  vi.useFakeTimers()
  await tap('/en/slow')
  // One millisecond short of GIVE_UP_MS; the next one reaches it.
  act(() => void vi.advanceTimersByTime(11_999))
  expect(pending()).toBe('/en/slow')
  act(() => void vi.advanceTimersByTime(1))
  expect(pending()).toBe('nothing')
})

test('a step back on the way is the way, also between two queries of one page', async () => {
  const { router } = open('/en/community?tab=topic')
  await act(() => router.navigate('/en/community'))
  await tap('/en/slow')
  expect(pending()).toBe('/en/slow')
  // Both entries have the same path, so the provider has to watch the whole location and not the
  // path alone.
  await act(() => router.navigate(-1))
  expect(router.state.location.search).toBe('?tab=topic')
  expect(pending()).toBe('nothing')

  // The browser has been there and back before anything was drawn.
  await tap('/en/slow')
  // A memory router does not touch the window's history, so the event is sent by hand. The
  // location stays the same here, which leaves the popstate listener as the only one to clear the
  // pending address.
  act(() => void window.dispatchEvent(new PopStateEvent('popstate')))
  expect(pending()).toBe('nothing')
})

test('a tap on where one still is calls off the way elsewhere', async () => {
  const { router, arrive } = open('/en/community')
  await tap('/en/slow')
  await tap('/en/community')
  expect(pending()).toBe('nothing')
  // The tap has replaced the entry with the same address, and that newer navigation supersedes the
  // slow one: its code may arrive, but leads nowhere.
  await arrive()
  expect(router.state.location.pathname).toBe('/en/community')
  expect(router.state.historyAction).toBe('REPLACE')
})

test('a link to where one is navigates only when the query differs', async () => {
  const { router } = open('/en/community?tab=topic')
  // Each navigation gives its location a new key, even one to the same address, so an unchanged
  // key proves that none took place.
  const { key } = router.state.location
  onNavigate.mockClear()
  await tap('/en/community?tab=topic')
  expect(router.state.location.key).toBe(key)
  expect(onNavigate).toHaveBeenCalledOnce()

  // The link has no href, so the browser would not activate it by keyboard; its own key handler
  // does.
  await act(async () => void fireEvent.keyDown(link('/en/community'), { key: ' ' }))
  expect(router.state.location.search).toBe('')
  expect(pending()).toBe('nothing')
})

test('the other main screens are fetched in idle time, one every 160 ms, but not for a viewer', () => {
  vi.useFakeTimers()
  vi.stubGlobal('requestIdleCallback', undefined)
  const fetched = vi.fn()
  setScreenPrefetch(fetched)
  open('/en/ad-page')
  // Two screens have been fetched by 480 ms, and all five by 1480 ms.
  vi.advanceTimersByTime(320 + 160)
  expect(fetched.mock.calls).toEqual([['/en/creation'], ['/en/community']])
  vi.advanceTimersByTime(1000)
  expect(fetched).toHaveBeenCalledTimes(5)

  // From here on, a call can only mean that a fetch was started too many.
  fetched.mockClear()
  open('/en/media-viewer?source=x')
  vi.advanceTimersByTime(5000)
  expect(fetched).not.toHaveBeenCalled()
})
