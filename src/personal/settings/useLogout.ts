import { useNavigate } from 'react-router'
import { failure } from '#/core/http/apiResponse'
import { localePath, useLocale } from '#/core/language/locale'
import { currentUserId, sameUser } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { inTime } from '#/core/requests/inTime'
import { useBusy } from '#/core/requests/useBusy'
import { useIsHere } from '#/core/useIsHere'
import { authApi } from '#/data/auth/authApi'
import { showFailure, toast } from '#/ui/feedback'

/** A backend that hangs holds nobody up for longer. */
const PATIENCE_MS = 10_000

/** Ends the session on this device, whatever the backend says to it. */
export function useLogout() {
  const locale = useLocale()
  const t = useTexts('components.common')
  const navigate = useNavigate()
  const isHere = useIsHere()
  const [isLoggingOut, run] = useBusy()

  const logOut = () =>
    void run(async () => {
      const { sessionId } = useUserStore.getState()
      const isSameUser = sameUser()
      if (sessionId !== null) {
        const answer = await inTime(authApi.logout(sessionId), PATIENCE_MS, failure(408, ''))
        showFailure(answer, t('operationFailed'))
        // Somebody else may have signed in while the answer was on its way.
        if (currentUserId() && !isSameUser()) return
      }
      // The screen is drawn anew for the next person.
      const isInView = isHere()
      useUserStore.getState().clearAuth()
      toast.success(t('logoutSuccess'))
      if (isInView) void navigate(localePath(locale, '/personal'), { replace: true })
    })

  return [isLoggingOut, logOut] as const
}
