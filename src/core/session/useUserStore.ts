import { create } from 'zustand'
import { persist } from 'zustand/middleware'
import { idOf } from '#/core/normalizeIdText'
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
  /** Who was here last, while their session has ended by itself; "" once they have logged out. */
  lastUserId: string
  /** Grows when somebody else takes over this page: whatever was drawn or kept for the last one goes. */
  takeovers: number
  /** Grows when somebody signs in, and when a session in doubt has proved good: what was refused can be had now. */
  renewals: number
  setAuth: (user: SessionUser, accessToken: string, sessionId?: string | null) => void
  setUser: (user: SessionUser) => void
  /** The session has been in doubt, and holds. */
  confirmAuth: (user: SessionUser) => void
  updateUser: (fields: Partial<SessionUser>) => void
  setCreditsBalance: (balance: string | null) => void
  setSubscriptionTier: (tier: null) => void
  /** Somebody logs out: this browser forgets their session, also one that is newer than this tab's. */
  clearAuth: () => void
  /** The session has ended. The same user finds everything as it was after signing in again. */
  expireAuth: () => void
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

const storage = safeStorage<SessionFields>()

/** The session that the next page of this browser finds; other tabs may have changed it. */
export const storedSession = () => storage.getItem(STORAGE_KEY)?.state

/** Whether the stored session is the one with this token, or there is none. */
function mayReplaceStored(accessToken: string | null) {
  const stored = storedSession()
  return !stored || (stored.accessToken ?? null) === accessToken
}

/** What a sign-in left behind for its way back; none of it may outlive the session. */
export const SIGN_IN_LEFTOVERS = {
  nextPath: 'oauth_next_path',
  started: 'oauth_started',
  popupResult: 'mivoai:oauth-popup-result',
} as const

export const useUserStore = create<SessionState>()(
  persist(
    (set, get) => {
      const end = (next: Partial<SessionState>) => {
        if (mayReplaceStored(get().accessToken)) storage.removeItem(STORAGE_KEY)
        safeLocal.remove(SIGN_IN_LEFTOVERS.popupResult)
        safeSession.remove(SIGN_IN_LEFTOVERS.nextPath)
        safeSession.remove(SIGN_IN_LEFTOVERS.started)
        set({ ...signedOut, ...next })
      }
      return {
        ...signedOut,
        lastUserId: '',
        takeovers: 0,
        renewals: 0,
        setAuth: (user, accessToken, sessionId) => {
          // Another tab's session may be stored, and `setItem` would keep it: the newest sign-in counts.
          storage.removeItem(STORAGE_KEY)
          const { user: before, lastUserId, takeovers, renewals } = get()
          const last = idOf(before) || lastUserId
          const isNext = last !== '' && last !== idOf(user)
          set({
            user,
            accessToken,
            sessionId: sessionId ?? null,
            isAuthenticated: true,
            lastUserId: '',
            renewals: renewals + 1,
            ...(isNext && { creditsBalance: null, takeovers: takeovers + 1 }),
          })
        },
        setUser: (user) => set({ user }),
        confirmAuth: (user) => set(({ renewals }) => ({ user, renewals: renewals + 1 })),
        updateUser: (fields) => set(({ user }) => ({ user: user && { ...user, ...fields } })),
        setCreditsBalance: (creditsBalance) => set({ creditsBalance }),
        setSubscriptionTier: (subscriptionTier) => set({ subscriptionTier }),
        clearAuth: () => {
          const userId = idOf(get().user) || get().lastUserId
          const isOwn = userId !== '' && idOf(storedSession()?.user) === userId
          if (isOwn) storage.removeItem(STORAGE_KEY)
          safeSession.removeOf(userId)
          end({ lastUserId: '', takeovers: get().takeovers + 1 })
        },
        expireAuth: () => end({ lastUserId: idOf(get().user) || get().lastUserId }),
      }
    },
    {
      name: STORAGE_KEY,
      storage: {
        ...storage,
        // Another tab may have signed out since, or signed somebody else in: that stays.
        setItem: (name, value) => {
          if (mayReplaceStored(value.state.accessToken)) storage.setItem(name, value)
        },
      },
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
