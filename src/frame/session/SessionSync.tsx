import { useEffect } from 'react'
import { getCurrentUser } from '#/core/http/http'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useAnswer } from '#/core/requests/useAnswer'
import { setWebSdkUid } from '#/data/tracking/webSdk'
import { shareCreditsBalance } from '#/data/users/getCreditsBalance'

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

  const { data: user } = useAnswer(() => getCurrentUser(), signedIn ? accessToken : null)
  useEffect(() => {
    if (user) useUserStore.getState().setUser(user)
  }, [user])

  const coins = useAnswer(() => shareCreditsBalance(userId), userId || null)
  const haveCome = !coins.loading && !coins.error
  useEffect(() => {
    if (haveCome) useUserStore.getState().setCreditsBalance(coins.data)
  }, [haveCome, coins.data])

  return null
}
