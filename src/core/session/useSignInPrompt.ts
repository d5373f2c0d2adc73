import { useEffect } from 'react'
import { useUIStore } from '#/core/useUIStore'
import { useIsGuest } from './useIsGuest'

/** For screens that are of little use to guests: asks them to sign in while the screen is open. */
export function useSignInPrompt(isOpen = true) {
  const wanted = useIsGuest() && isOpen
  useEffect(() => {
    // After a session has ended the sign-in form itself is open already.
    if (!wanted || useUIStore.getState().isLoginModalOpen) return
    useUIStore.getState().showLoginPromptDrawer()
    return () => useUIStore.getState().hideLoginPromptDrawer()
  }, [wanted])
}
