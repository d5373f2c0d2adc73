import { useCallback } from 'react'
import { useAuthHydration } from './useAuthHydration'
import { useUIStore } from '#/core/useUIStore'
import { isSignedIn, useUserStore } from './useUserStore'

/** For likes and follows of posts: guests get the sign-in dialog at once, having shown what they want. */
export function mayMarkPosts(): boolean {
  const signedIn = isSignedIn(useUserStore.getState())
  if (!signedIn) useUIStore.getState().showLoginModal()
  return signedIn
}

/**
 * For actions that need an account: `if (!signedIn()) return`. Guests are asked to sign in; before
 * the session is restored nobody knows, and nothing happens.
 */
export function useSignInGate() {
  const restored = useAuthHydration()
  return useCallback(() => {
    if (!restored) return false
    const signedIn = isSignedIn(useUserStore.getState())
    if (!signedIn) useUIStore.getState().showLoginPromptDrawer()
    return signedIn
  }, [restored])
}
