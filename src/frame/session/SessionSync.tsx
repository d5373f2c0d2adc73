import { useEffect } from 'react'
import { getCurrentUser } from '#/core/http/http'
import { changedSince } from '#/core/session/changedSince'
import { useCurrentUserId } from '#/core/session/currentUser'
import { reloadAfterLogout } from '#/core/session/reloadAfterLogout'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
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

  // Not with `useAnswer`: after a refusal the recovery of the session reads the user itself.
  useEffect(() => {
    if (!signedIn) return
    const { user: before, setUser } = useUserStore.getState()
    let isCurrent = true
    void getCurrentUser().then(({ success, data }) => {
      if (isCurrent && success && data) setUser({ ...data, ...changedSince(before) })
    })
    return () => {
      isCurrent = false
    }
  }, [signedIn, accessToken])

  useEffect(() => {
    if (userId) void readCreditsBalance(shareCreditsBalance)
  }, [userId])

  useEffect(reloadAfterLogout, [])

  return null
}
