import { useEffect, useState } from 'react'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore, type SessionUser } from '#/core/session/useUserStore'
import { userApi } from '#/data/users/userApi'
import { isUserEmailVerified } from './isUserEmailVerified'
import { retryWhileVisible } from './retryWhileVisible'

export interface EmailVerificationState {
  /** "" when there is none. */
  verifiedEmail: string
  isEmailVerified: boolean
  /** "loading" as long as nobody knows, for guests as well: screens ask for the session first. */
  status: 'loading' | 'verified' | 'unverified'
}

const idOf = (user: SessionUser | null) => String(user?.id ?? '')

const emailFactsOf = (user: SessionUser | null) =>
  JSON.stringify([user?.email ?? '', user?.emailVerified ?? false, user?.emailVerifiedAt ?? ''])

/**
 * Whether the signed-in user may do what needs a verified e-mail address. Who is stored as verified
 * costs no request; of everybody else the backend is asked, until it answers.
 */
export function useEmailVerificationProfile(): EmailVerificationState {
  const restored = useAuthHydration()
  const signedIn = useUserStore(isSignedIn)
  const accessToken = useUserStore((session) => session.accessToken)
  const user = useUserStore((session) => session.user)
  const userId = idOf(user)
  const ready = restored && signedIn && userId !== ''
  const isVerified = isUserEmailVerified(user)

  const account = `${accessToken} ${userId} ${emailFactsOf(user)}`
  /** The account, as it stood, that the backend has called unverified. */
  const [unverified, setUnverified] = useState('')
  const asks = ready && !isVerified && unverified !== account

  useEffect(() => {
    if (!asks) return
    let current = true
    const stop = retryWhileVisible(async () => {
      const { success, data } = await userApi.me()
      const now = useUserStore.getState()
      const isSame = isSignedIn(now) && now.accessToken === accessToken && idOf(now.user) === userId
      if (!current || !isSame) return true
      if (!success || !data || idOf(data) !== userId) return false
      const { email, emailVerified, emailVerifiedAt } = data
      now.updateUser({ email: email ?? '', emailVerified, emailVerifiedAt })
      if (!isUserEmailVerified(data)) {
        setUnverified(`${accessToken} ${userId} ${emailFactsOf(data)}`)
      }
      return true
    })
    return () => {
      current = false
      stop()
    }
  }, [asks, accessToken, userId, account])

  const status = !ready || asks ? 'loading' : isVerified ? 'verified' : 'unverified'
  return {
    verifiedEmail: (isVerified && user?.email) || '',
    isEmailVerified: status === 'verified',
    status,
  }
}
