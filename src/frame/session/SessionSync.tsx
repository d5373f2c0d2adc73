import { useEffect } from 'react'
import { getCurrentUser } from '#/core/http/http'
import { changedSince } from '#/core/session/changedSince'
import { useCurrentUserId } from '#/core/session/currentUser'
import { reloadAfterLogout } from '#/core/session/reloadAfterLogout'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useAnswer } from '#/core/requests/useAnswer'
import { readCreditsBalance, shareCreditsBalance } from '#/data/credits/refreshCreditsBalance'
import { setWebSdkUid } from '#/data/tracking/webSdk'

/**
 * Keeps the stored session true to the backend: the user anew for every token, the coins once for
 * every user. Failures are silent; a 401 is the HTTP client's affair.
 */
export function SessionSync() {
  const restored = useAuthHydration()
  const signedIn = useUserStore(isSignedIn)
  const accessToken = useUserStore((session) => session.accessToken)
  const userId = useCurrentUserId()

  useEffect(() => {
    if (restored) return setWebSdkUid(userId)
  }, [restored, userId])

  useEffect(() => {
    if (!restored) return
    const session = useUserStore.getState()
    session.setSubscriptionTier(null)
    if (!isSignedIn(session)) session.setCreditsBalance(null)
  }, [accessToken, restored, signedIn])

  useAnswer(
    async (signal) => {
      const { user: before, setUser } = useUserStore.getState()
      const answer = await getCurrentUser()
      const isCurrent = answer.success && !signal.aborted
      if (isCurrent && answer.data) setUser({ ...answer.data, ...changedSince(before) })
      return answer
    },
    signedIn ? accessToken : null,
  )

  useEffect(() => {
    if (userId) void readCreditsBalance(shareCreditsBalance)
  }, [userId])

  useEffect(reloadAfterLogout, [])

  return null
}
