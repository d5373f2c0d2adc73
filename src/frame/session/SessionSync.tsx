import { useEffect } from 'react'
import { getCurrentUser } from '#/core/http/http'
import { idOf } from '#/core/normalizeIdText'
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
  const { data: user } = useAnswer(() => getCurrentUser(), (isKnown && accessToken) || null)
  useEffect(() => {
    if (user) useUserStore.getState().setUser(user)
  }, [user])

  const coins = useAnswer(() => shareCreditsBalance(userId), (isKnown && userId) || null)
  const haveCome = !coins.loading && !coins.error
  useEffect(() => {
    if (haveCome) useUserStore.getState().setCreditsBalance(coins.data)
  }, [haveCome, coins.data])

  return null
}
