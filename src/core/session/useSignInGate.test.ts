import { renderHook } from '@testing-library/react'
import { expect, test } from 'vitest'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from './useUserStore'
import { useSignInGate } from './useSignInGate'

test('guests are asked to sign in, a sign-in in progress counts as a guest', () => {
  const { result } = renderHook(() => useSignInGate())
  useUserStore.setState({ accessToken: 'token', isAuthenticated: false })
  expect(result.current()).toBe(false)
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(true)

  useUIStore.getState().hideLoginPromptDrawer()
  useUserStore.setState({ isAuthenticated: true })
  expect(result.current()).toBe(true)
  expect(useUIStore.getState().isLoginPromptDrawerOpen).toBe(false)
})
