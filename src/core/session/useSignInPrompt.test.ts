import { act, renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useSignInPrompt } from './useSignInPrompt'
import { useUserStore } from './useUserStore'

test('only guests are asked to sign in, and only while the screen is open', () => {
  const asks = () => useUIStore.getState().isLoginPromptDrawerOpen
  const { setAuth, clearAuth } = useUserStore.getState()
  setAuth({ id: 1 }, 'token')
  const { unmount } = renderHook(() => useSignInPrompt())
  expect(asks()).toBe(false)
  act(clearAuth)
  expect(asks()).toBe(true)
  unmount()
  expect(asks()).toBe(false)
})

test('the form that follows an ended session has nothing beneath it', () => {
  const { setAuth, clearAuth } = useUserStore.getState()
  setAuth({ id: 1 }, 'token')
  renderHook(() => useSignInPrompt())
  act(() => {
    clearAuth()
    useUIStore.getState().showLoginModal()
  })
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(false)
})
