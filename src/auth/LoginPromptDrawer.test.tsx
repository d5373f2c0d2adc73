/*
 * Runs the sign-in drawer and the invitation capture against the real UI and user stores. The
 * drawer is mounted through a small owner that takes its open flag from the store, so a test can
 * open it, sign somebody in and read the flag back.
 */
import { act, fireEvent, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { beforeEach, expect, test } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from '#/core/session/useUserStore'
import { renderAt } from '#/test/renderAt'
import { InviteCodeCapture } from './InviteCodeCapture'
import LoginPromptDrawer from './LoginPromptDrawer'

const ui = () => useUIStore.getState()

/** As the frame mounts it. */
function Drawer() {
  const { isLoginPromptDrawerOpen, hideLoginPromptDrawer } = useUIStore()
  return <LoginPromptDrawer show={isLoginPromptDrawerOpen} onClose={hideLoginPromptDrawer} />
}

// The stores outlive a test, so each one starts from a guest, a closed sign-in form and a drawer
// that is asked for.
beforeEach(() => {
  useUserStore.getState().clearAuth()
  ui().hideLoginModal()
  ui().showLoginPromptDrawer()
})

test('leads a guest to the sign-in form, slides away and is gone', async () => {
  renderAt('/pt-br/community', <Drawer />)
  const drawer = screen.getByRole('dialog', { name: 'Entre para explorar mais' })
  await userEvent.click(screen.getByRole('button', { name: 'Criar conta' }))
  expect(ui()).toMatchObject({ loginModalMode: 'register', isLoginPromptDrawerOpen: false })
  // The event of a child bubbles up to the drawer and must not count as the end of its own slide;
  // the drawer goes when its own animation ends.
  fireEvent.animationEnd(drawer.firstElementChild!)
  expect(drawer.isConnected).toBe(true)
  fireEvent.animationEnd(drawer)
  expect(drawer.isConnected).toBe(false)
})

test('is not shown to whoever is signed in, and the wish for it is forgotten', () => {
  renderAt('/en/community', <Drawer />)
  act(() => useUserStore.getState().setAuth({ id: 1 }, 'T'))
  expect(ui().isLoginPromptDrawerOpen).toBe(false)
  // Finishes the closing that signing in began, so the next check finds no dialog left over from
  // it.
  fireEvent.animationEnd(screen.getByRole('dialog'))
  act(() => ui().showLoginPromptDrawer())
  expect(screen.queryByRole('dialog')).toBeNull()
  expect(ui().isLoginPromptDrawerOpen).toBe(false)
})

test('an invitation link keeps its code and opens the registration, each time it is opened', async () => {
  // A code of one space is blank once trimmed and opens nothing.
  const { router } = renderAt('/en/community?inviteCode=%20', <InviteCodeCapture />)
  expect(ui().isLoginModalOpen).toBe(false)
  const invited = '/en/community?inviteCode=%20FRIEND01%20'
  // The plain address in the middle makes the second invitation a new arrival, and hiding the form
  // first proves that the navigation itself opened it.
  for (const address of [invited, '/en/community', invited]) {
    ui().hideLoginModal()
    await act(() => router.navigate(address))
    expect(ui().isLoginModalOpen).toBe(address === invited)
  }
  expect(ui().loginModalMode).toBe('register')
  expect(localStorage.getItem('mivoai_invite_code')).toBe('FRIEND01')
})
