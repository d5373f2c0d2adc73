import { useEffect, useState } from 'react'
import { idOf } from '#/core/normalizeIdText'
import { sameUser, useCurrentUserId } from '#/core/session/currentUser'
import { useUserStore, type SessionUser } from '#/core/session/useUserStore'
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

const emailFactsOf = (user: SessionUser | null) =>
  JSON.stringify([user?.email ?? '', user?.emailVerified ?? false, user?.emailVerifiedAt ?? ''])

/**
 * Whether the signed-in user may do what needs a verified e-mail address. Who is stored as verified
 * costs no request; of everybody else the backend is asked, until it answers.
 */
export function useEmailVerificationProfile(): EmailVerificationState {
  const userId = useCurrentUserId()
  const user = useUserStore((session) => session.user)
  const isVerified = isUserEmailVerified(user)

  const account = `${userId} ${emailFactsOf(user)}`
  /** The account, as it stood, that the backend has called unverified. */
  const [unverified, setUnverified] = useState('')
  const asks = userId !== '' && !isVerified && unverified !== account

  useEffect(() => {
    if (!asks) return
    let current = true
    const stop = retryWhileVisible(async () => {
      const isSameUser = sameUser()
      const { success, data } = await userApi.me()
      if (!current || !isSameUser()) return true
      if (!success || !data || idOf(data) !== userId) return false
      const { email, emailVerified, emailVerifiedAt } = data
      useUserStore.getState().updateUser({ email: email ?? '', emailVerified, emailVerifiedAt })
      if (!isUserEmailVerified(data)) setUnverified(`${userId} ${emailFactsOf(data)}`)
      return true
    })
    return () => {
      current = false
      stop()
    }
  }, [asks, userId, account])

  const status = !userId || asks ? 'loading' : isVerified ? 'verified' : 'unverified'
  return {
    verifiedEmail: (isVerified && user?.email) || '',
    isEmailVerified: status === 'verified',
    status,
  }
}
