import { useEffect, useRef, useState, type RefObject } from 'react'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { useEmailVerificationProfile } from '#/data/auth/useEmailVerificationProfile'

/**
 * Who may write: people with a verified e-mail address. `enter` lets them in and leads the others
 * to the step that they lack, once the session is restored.
 */
export function useWritingGate(field: RefObject<HTMLInputElement | null>) {
  const restored = useAuthHydration()
  const signedIn = useUserStore(isSignedIn)
  const { status } = useEmailVerificationProfile()
  const access = restored && !signedIn ? 'guest' : status
  const [isVerifying, setIsVerifying] = useState(false)
  const waits = useRef(false)

  const enter = () => {
    waits.current = access === 'loading'
    if (access === 'guest') useUIStore.getState().showLoginPromptDrawer()
    if (access === 'unverified') setIsVerifying(true)
    return access === 'verified'
  }

  useEffect(() => {
    if (access === 'loading' || !waits.current) return
    waits.current = false
    if (access === 'unverified') setIsVerifying(true)
    if (access === 'verified') field.current?.focus()
  }, [access, field])

  return { access, enter, isVerifying, stopVerifying: () => setIsVerifying(false) }
}
