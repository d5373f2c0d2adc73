import { create } from 'zustand'
import { persist } from 'zustand/middleware'
import { safeLocal, safeSession, safeStorage } from '#/core/safeStorage'

/** The signed-in user as the server returns it; read leniently. */
export interface SessionUser {
  id?: number | string
  username?: string
  nickname?: string
  avatar?: string
  email?: string | null
  emailVerified?: boolean
  emailVerifiedAt?: string | null
  bio?: string
  identifier?: string
  introduction?: string
  preferredCountry?: string
  preferredLanguage?: string
  credits?: number | string
  points?: number | string
  score?: number | string
}

interface SessionFields {
  user: SessionUser | null
  creditsBalance: string | null
  subscriptionTier: null
  accessToken: string | null
  sessionId: string | null
  /** A token without this flag is a sign-in in progress and counts as signed out. */
  isAuthenticated: boolean
}

export interface SessionState extends SessionFields {
  setAuth: (user: SessionUser, accessToken: string, sessionId?: string | null) => void
  setUser: (user: SessionUser) => void
  updateUser: (fields: Partial<SessionUser>) => void
  setCreditsBalance: (balance: string | null) => void
  setSubscriptionTier: (tier: null) => void
  clearAuth: () => void
}

const signedOut: SessionFields = {
  user: null,
  creditsBalance: null,
  subscriptionTier: null,
  accessToken: null,
  sessionId: null,
  isAuthenticated: false,
}

const STORAGE_KEY = 'user-storage'

/** What a sign-in left behind for its way back; none of it may outlive the session. */
export const SIGN_IN_LEFTOVERS = {
  nextPath: 'oauth_next_path',
  popupResult: 'mivoai:oauth-popup-result',
} as const

export const useUserStore = create<SessionState>()(
  persist(
    (set) => ({
      ...signedOut,
      setAuth: (user, accessToken, sessionId) =>
        set({ user, accessToken, sessionId: sessionId ?? null, isAuthenticated: true }),
      setUser: (user) => set({ user }),
      updateUser: (fields) => set(({ user }) => ({ user: user && { ...user, ...fields } })),
      setCreditsBalance: (creditsBalance) => set({ creditsBalance }),
      setSubscriptionTier: (subscriptionTier) => set({ subscriptionTier }),
      clearAuth: () => {
        safeLocal.remove(STORAGE_KEY)
        safeLocal.remove(SIGN_IN_LEFTOVERS.popupResult)
        safeSession.remove(SIGN_IN_LEFTOVERS.nextPath)
        set(signedOut)
      },
    }),
    {
      name: STORAGE_KEY,
      storage: safeStorage<SessionFields>(),
      partialize: ({
        user,
        creditsBalance,
        subscriptionTier,
        accessToken,
        sessionId,
        isAuthenticated,
      }) => ({
        user,
        creditsBalance,
        subscriptionTier,
        accessToken,
        sessionId,
        isAuthenticated,
      }),
    },
  ),
)

export const isSignedIn = ({ accessToken, isAuthenticated }: SessionFields) =>
  Boolean(accessToken) && isAuthenticated

/** The signed-in user's id as text, or "" for a guest. */
export const currentUserId = () => {
  const session = useUserStore.getState()
  return isSignedIn(session) ? String(session.user?.id ?? '') : ''
}
