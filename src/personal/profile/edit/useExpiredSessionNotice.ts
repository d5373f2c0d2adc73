import { useEffect } from 'react'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { useUserStore } from '#/core/session/useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { toast } from '#/ui/feedback'
import { useProfileEditTexts } from './useProfileEditTexts'

/** A session that has lost its user cannot be changed: the person has to sign in again. */
export function useExpiredSessionNotice() {
  const t = useProfileEditTexts()
  const restored = useAuthHydration()
  const isBroken = useUserStore(({ isAuthenticated, user }) => isAuthenticated && !user)
  const isExpired = restored && isBroken
  useEffect(() => {
    if (!isExpired) return
    toast.warning(t('sessionExpired'))
    useUIStore.getState().showLoginModal({ expired: true })
  }, [isExpired, t])
}
