import { changedSince } from './changedSince'
import { isSignedIn, useUserStore, type SessionUser } from './useUserStore'
import { useUIStore } from '#/core/useUIStore'
import { wait } from '#/core/wait'
import { isRefusedWith, type ApiResponse } from '#/core/http/apiResponse'

/** A 401 to these says nothing about the session. */
const EXEMPT_REQUESTS = [
  '/auth/login',
  '/auth/register',
  '/auth/password-reset',
  '/auth/captcha',
  '/activities/status',
]

const AUTH_PAGES = [
  '/auth/login',
  '/auth/register',
  '/auth/forgot-password',
  '/auth/oauth-callback',
  '/auth/oauth-popup-callback',
]

const ATTEMPTS = 5
const PAUSE = 3000

/** Sends GET /users/me; given by the HTTP client, which stands on this module. */
type AskCurrentUser = () => Promise<ApiResponse<SessionUser>>

let run: AbortController | null = null
let currentUserUnauthorized = false

export const isAuthPage = (path: string) => AUTH_PAGES.some((page) => path.includes(page))
const onAuthPage = () => isAuthPage(window.location.pathname)

/** Others to the same address, such as deleting the account with a wrong password, are none. */
export const isCurrentUserMeRequest = (url: string, method = 'GET') =>
  method === 'GET' && /(^|\/)users\/me\/?$/.test(url.split(/[?#]/)[0]!)

export const markCurrentUserMeUnauthorized = () => {
  currentUserUnauthorized = true
}

/** Called for every 401 answer, before its caller sees it. */
export function onUnauthorized(
  { url, method }: { url: string; method: string },
  askCurrentUser: AskCurrentUser,
): void {
  if (EXEMPT_REQUESTS.some((path) => url.includes(path)) || onAuthPage()) return
  if (!isSignedIn(useUserStore.getState())) return
  const fromMeUnauthorized = isCurrentUserMeRequest(url, method)
  if (fromMeUnauthorized) markCurrentUserMeUnauthorized()
  beginAuthRecovery({ fromMeUnauthorized, askCurrentUser })
}

/**
 * There is no token refresh: whether the session still holds is found out by asking for the current
 * user, a few times because a backend under repair may refuse good tokens for a moment.
 */
export function beginAuthRecovery(start: {
  /** The request that failed was itself the first attempt. */
  fromMeUnauthorized: boolean
  askCurrentUser: AskCurrentUser
}): void {
  if (run) return
  const own = (run = new AbortController())
  void recover(own.signal, start).finally(() => {
    if (run === own) run = null
  })
}

async function recover(
  signal: AbortSignal,
  { fromMeUnauthorized, askCurrentUser }: Parameters<typeof beginAuthRecovery>[0],
) {
  const { showAuthRecoveryModal, hideAuthRecoveryModal } = useUIStore.getState()
  const { accessToken, confirmAuth, setUser } = useUserStore.getState()
  // Someone else may have signed in while an answer was on its way.
  const isSameSession = () => {
    const session = useUserStore.getState()
    return isSignedIn(session) && session.accessToken === accessToken
  }

  if (fromMeUnauthorized) showAuthRecoveryModal()
  for (let failed = fromMeUnauthorized ? 1 : 0; failed < ATTEMPTS; failed++) {
    if (failed > 0) await wait(PAUSE, signal)
    if (signal.aborted) return
    if (!isSameSession()) return hideAuthRecoveryModal()

    currentUserUnauthorized = false
    const { user } = useUserStore.getState()
    const answer = await askCurrentUser()
    if (signal.aborted) return
    if (!isSameSession()) return hideAuthRecoveryModal()

    if (answer.success && answer.data) {
      // Where other calls alone are refused it never was: asked again, they would fail without end.
      const wasInDoubt = failed > 0 || currentUserUnauthorized
      const keep = wasInDoubt ? confirmAuth : setUser
      keep({ ...answer.data, ...changedSince(user) })
      return hideAuthRecoveryModal()
    }
    // Other screens' refused requests count as well; a bad line alone shows no modal.
    if (currentUserUnauthorized || isRefusedWith(answer, 401)) showAuthRecoveryModal()
  }
  signOut({ expired: true })
}

function signOut(notice: { expired: boolean }) {
  const { hideAuthRecoveryModal, showLoginModal } = useUIStore.getState()
  hideAuthRecoveryModal()
  useUserStore.getState().expireAuth()
  if (!onAuthPage()) showLoginModal(notice)
}

/** The recovery modal's "log in again": ends the attempts at once. */
export function abortAuthRecoveryAndLogout(): void {
  run?.abort()
  run = null
  signOut({ expired: false })
}
