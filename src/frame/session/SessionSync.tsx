import { useEffect } from 'react'
import { getCurrentUser } from '#/core/http/http'
import { idOf } from '#/core/normalizeIdText'
import { changedSince } from '#/core/session/changedSince'
import { reloadAfterLogout } from '#/core/session/reloadAfterLogout'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useAnswer } from '#/core/requests/useAnswer'
import { readCreditsBalance } from '#/data/credits/refreshCreditsBalance'
import { setWebSdkUid } from '#/data/tracking/webSdk'
import { shareCreditsBalance } from '#/data/users/getCreditsBalance'

/**
 * Keeps the stored session true to the backend: the user anew for every token, the coins once for
 * every user. Failures are silent; a 401 is the HTTP client's affair.
 */
export function SessionSync() {
  const restored = useAuthHydration()
  const signedIn = useUserStore((session) => session.isAuthenticated)
  const accessToken = useUserStore((session) => session.accessToken)
  const userId = useUserStore((session) => idOf(session.user))

  useEffect(() => {
    if (restored) return setWebSdkUid(signedIn ? userId : '')
  }, [restored, signedIn, userId])

  useEffect(() => {
    if (!restored) return
    const session = useUserStore.getState()
    session.setSubscriptionTier(null)
    if (!isSignedIn(session)) session.setCreditsBalance(null)
  }, [accessToken, restored, signedIn])

  const isKnown = restored && signedIn
  useAnswer(
    async (signal) => {
      const { user: before, setUser } = useUserStore.getState()
      const answer = await getCurrentUser()
      const isCurrent = answer.success && !signal.aborted
      if (isCurrent && answer.data) setUser({ ...answer.data, ...changedSince(before) })
      return answer
    },
    (isKnown && accessToken) || null,
  )

  useEffect(() => {
    if (isKnown && userId) void readCreditsBalance(shareCreditsBalance)
  }, [isKnown, userId])

  useEffect(reloadAfterLogout, [])

  return null
}
