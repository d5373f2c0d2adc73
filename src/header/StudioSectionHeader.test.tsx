/*
 * Checks the header as guests and as signed-in people meet it: who sees the bell, where publishing
 * and the account menu lead, and how the unread count is made up. The tests set the stores
 * directly and then read the screen, the route or the stores. `show` asks for both the history and
 * the publish button, and gives neither an action.
 */
import { act, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from '#/core/session/useUserStore'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { useNotificationStore } from '#/data/notifications/useNotificationStore'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { StudioSectionHeader } from './StudioSectionHeader'

/**
 * `StudioTabs` takes its navigation from the provider around the header.
 */
const show = () =>
  renderAt(
    '/en/community',
    <NavigationTransitionProvider locale="en">
      <StudioSectionHeader locale="en" showHistoryButton showPublishButton />
    </NavigationTransitionProvider>,
  )

beforeEach(() => {
  answer({})
  // The store is shared between tests, so a sign-in from one would reach the next.
  useUserStore.getState().clearAuth()
})

test('guests are led to an account, also when they want to publish', async () => {
  const { router } = show()
  expect(screen.queryByRole('button', { name: 'Notifications' })).toBeNull()
  await userEvent.click(screen.getByRole('button', { name: 'Register' }))
  expect(useUIStore.getState()).toMatchObject({
    isLoginModalOpen: true,
    loginModalMode: 'register',
  })
  await userEvent.click(screen.getByRole('button', { name: 'Publish' }))
  // The guest is asked to sign in and stays on the page.
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)
  expect(router.state.location.pathname).toBe('/en/community')
})

test('a history button without an action is not shown', () => {
  show()
  expect(screen.queryByRole('button', { name: 'History' })).toBeNull()
})

test('the picture opens the way to the own page and out', async () => {
  useUserStore.getState().setAuth({ id: 7, username: 'ada' }, 'token')
  const { router } = show()
  const account = screen.getByRole('button', { name: 'Profile' })
  expect(screen.getByAltText('ada')).toBeTruthy()

  await userEvent.click(account)
  // Two steps down and Enter reach the own page with keys alone.
  await userEvent.keyboard('{ArrowDown}{ArrowDown}{Enter}')
  expect(router.state.location.pathname).toBe('/en/personal')

  await userEvent.click(account)
  await userEvent.keyboard('{Escape}')
  expect(screen.queryByRole('menu')).toBeNull()
  // Focus returns to the picture, so that people on a keyboard keep their place.
  expect(document.activeElement).toBe(account)

  await userEvent.click(account)
  await userEvent.click(screen.getByRole('menuitem', { name: 'Logout' }))
  expect(useUserStore.getState().isAuthenticated).toBe(false)
  expect(router.state.location.pathname).toBe('/en/creation')
  // The header follows the store, and the guests' button is back.
  expect(screen.getByRole('button', { name: 'Register' })).toBeTruthy()
})

test('the bell counts notifications and group messages together', () => {
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  show()
  const bell = screen.getByRole('button', { name: 'Notifications' })
  expect(bell.textContent).toBe('')
  act(() => {
    useNotificationStore.getState().setUnreadCount(4)
    useGroupChatStore.setState({ unreadCount: 95 })
  })
  // 4 and 95 make 99, the last count shown in full; one more gives 99+, and the label still says
  // 100.
  expect(bell.textContent).toBe('99')
  act(() => useGroupChatStore.setState({ unreadCount: 96 }))
  expect(bell.textContent).toBe('99+')
  expect(screen.getByLabelText('100 unread')).toBeTruthy()
})
