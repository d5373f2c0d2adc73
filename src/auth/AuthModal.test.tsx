import { act, screen } from '@testing-library/react'
import userEvent from '@testing-library/user-event'
import { expect, test, vi } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { answer } from '#/test/answer'
import { renderAt } from '#/test/renderAt'
import { setAppMessage } from '#/ui/feedback'
import AuthModal from './AuthModal'

function Modal() {
  const { isLoginModalOpen, hideLoginModal } = useUIStore()
  return <AuthModal visible={isLoginModalOpen} onClose={hideLoginModal} locale="en" />
}

test('an expired session is told once per opening, whichever forms people look at', async () => {
  answer({})
  const warning = vi.fn()
  setAppMessage({ success: vi.fn(), error: vi.fn(), warning, info: vi.fn() })
  renderAt('/en/creation', <Modal />)
  const open = (expired: boolean) => act(() => useUIStore.getState().showLoginModal({ expired }))

  open(true)
  await userEvent.click(screen.getByRole('button', { name: 'Forgot password?' }))
  await userEvent.click(screen.getByRole('button', { name: 'Back to sign in' }))
  expect(warning.mock.calls).toEqual([['Your session has expired. Please log in again.']])

  await userEvent.click(screen.getByRole('button', { name: 'Close' }))
  open(false)
  expect(warning).toHaveBeenCalledOnce()
  await userEvent.click(screen.getByRole('button', { name: 'Close' }))
  open(true)
  expect(warning).toHaveBeenCalledTimes(2)
})
