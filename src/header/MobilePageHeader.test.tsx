/*
 * Checks the bar's back control, its badge, its own content and its history button. `renderAt`
 * hands out a router whose steps are apart from `window.history`, while the control chooses
 * between home and back by the window's history. Tests that want a step back therefore push an
 * entry there first, and the state is cleared after each test.
 */
import { act, fireEvent, screen } from '@testing-library/react'
import { afterEach, expect, test, vi } from 'vitest'
import { renderAt } from '#/test/renderAt'
import { MobilePageHeader } from './MobilePageHeader'

const visitAnotherScreen = () => act(() => window.history.pushState(null, '', '/en/next'))

afterEach(() => {
  // Replacing the state fires no popstate by itself, so one is sent by hand to tell the listeners.
  window.history.replaceState(null, '')
  window.dispatchEvent(new PopStateEvent('popstate'))
})

test('who comes from elsewhere is led home, whatever the screen does on going back', () => {
  const onBack = vi.fn()
  const { router } = renderAt('/jp/personal/share', <MobilePageHeader onBack={onBack} />)
  fireEvent.click(screen.getByRole('button', { name: 'ホーム' }))
  expect(router.state.location.pathname).toBe('/jp/creation')
  // `REPLACE` shows that the screen people landed on is not left in the history behind home.
  expect(router.state.historyAction).toBe('REPLACE')
  expect(onBack).not.toHaveBeenCalled()
})

test('the way home becomes a step back with the first screen after it', async () => {
  const { router } = renderAt('/en/community', <MobilePageHeader />)
  await act(() => router.navigate('/en/community/topic'))
  // The router has moved on, yet the window's history has not, so the control still says Home.
  expect(screen.getByRole('button', { name: 'Home' })).toBeTruthy()
  visitAnotherScreen()
  await act(async () => fireEvent.click(screen.getByRole('button', { name: 'Back' })))
  expect(router.state.location.pathname).toBe('/en/community')
})

test('a screen can have its own step back', () => {
  const onBack = vi.fn()
  const { router } = renderAt('/en/recharge', <MobilePageHeader onBack={onBack} />)
  visitAnotherScreen()
  fireEvent.click(screen.getByRole('button', { name: 'Back' }))
  expect(onBack).toHaveBeenCalledOnce()
  expect(router.state.location.pathname).toBe('/en/recharge')
})

// Zero and less draw no badge, and 99 is the last count shown in full.
test.each([
  [-1, null],
  [0, null],
  [99, '99'],
  [100, '99+'],
])('%i waiting messages show as %s', (backBadge, text) => {
  renderAt('/en/notifications', <MobilePageHeader backBadge={backBadge} />)
  expect(screen.getByRole('button').textContent || null).toBe(text)
})

test("a screen's own content takes the place of title and history, not of its controls", () => {
  renderAt(
    '/en/community/search',
    <MobilePageHeader title="Search" showHistoryButton rightArea="Done">
      Own
    </MobilePageHeader>,
  )
  expect(screen.getByText('Own')).toBeTruthy()
  expect(screen.getByText('Done')).toBeTruthy()
  expect(screen.queryByRole('heading')).toBeNull()
  expect(screen.queryByRole('button', { name: 'History' })).toBeNull()
})

test('the history button leads to the tasks in the language of the route', () => {
  const { router } = renderAt('/hi/creation/tools', <MobilePageHeader showHistoryButton />)
  fireEvent.click(screen.getByRole('button', { name: 'History' }))
  // The `hi` of the address is kept.
  expect(router.state.location.pathname).toBe('/hi/creation/tasks')
})
