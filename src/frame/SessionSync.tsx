/*
 * Renders nothing and runs three effects that wait for the stored session to be restored: one
 * passes the user id to the tracking SDK, one fetches the user, one fetches the coins. The fetches
 * write to the same store whose token and user id start them, so a newly fetched user can set off
 * the coin read.
 */
import { useEffect, useRef } from 'react'
import { idOf } from '#/core/normalizeIdText'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { setWebSdkUid } from '#/data/tracking/webSdk'
import { userApi } from '#/data/users/userApi'
import { userProfileApi } from '#/data/users/userProfileApi'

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
    if (!isSignedIn(session)) return session.setCreditsBalance(null)
    // Cleanup turns this false, so an answer to an earlier token is dropped.
    let current = true
    void userApi.me().then((answer) => {
      if (current && answer.success && answer.data) session.setUser(answer.data)
    })
    return () => {
      current = false
    }
  }, [accessToken, restored, signedIn])

  /** Whose coins have been read. */
  const balanceOf = useRef('')
  useEffect(() => {
    // Forgetting the user on sign-out makes the same user's next sign-in read the coins again.
    if (!restored || !signedIn) balanceOf.current = ''
    else if (userId && balanceOf.current !== userId) {
      let current = true
      void userProfileApi.creditsBalance(userId).then((answer) => {
        if (!current || !answer.success) return
        useUserStore.getState().setCreditsBalance(answer.data)
        // Noted only after a success, so a failed read is tried again when the effect next runs.
        balanceOf.current = userId
      })
      return () => {
        current = false
      }
    }
  }, [restored, signedIn, userId])

  return null
}
