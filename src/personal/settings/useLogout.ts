import { useNavigate } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { useIsHere } from '#/core/useIsHere'
import { authApi } from '#/data/auth/authApi'
import { showFailure, toast } from '#/ui/feedback'

/** Ends the session on this device, whatever the backend says to it. */
export function useLogout() {
  const locale = useLocale()
  const t = useTexts('components.common')
  const navigate = useNavigate()
  const isHere = useIsHere()
  const [isLoggingOut, run] = useBusy()

  const logOut = () =>
    void run(async () => {
      const { sessionId, accessToken } = useUserStore.getState()
      if (sessionId !== null) {
        showFailure(await authApi.logout(sessionId), t('operationFailed'))
        // Somebody else may have signed in while the answer was on its way.
        const now = useUserStore.getState().accessToken
        if (now && now !== accessToken) return
      }
      useUserStore.getState().clearAuth()
      toast.success(t('logoutSuccess'))
      if (isHere()) void navigate(localePath(locale, '/personal'), { replace: true })
    })

  return [isLoggingOut, logOut] as const
}
