import { isMissing, type ApiResponse } from '#/core/http/apiResponse'
import { postAs } from '#/core/http/getAs'
import { get, post } from '#/core/http/http'
import { recordReader } from '#/core/readRecord'
import { readSessionUser } from '#/core/session/readSessionUser'
import type { SessionUser } from '#/core/session/useUserStore'
import type { UtmValues } from '#/data/attribution/utmAttribution'

/** The answer of a sign-in. It makes a session only when user and token are both there. */
export interface AuthSession {
  user?: SessionUser
  accessToken?: string
  sessionID?: string
}

export interface Credentials {
  /** Trimmed. */
  username: string
  /** As typed. */
  password: string
}

export interface RegisterRequest extends Credentials, UtmValues {
  preferredLanguage: string
  inviteCode?: string
}

export interface UsernameAvailability {
  available?: boolean
  isAvailable?: boolean
  message?: string
}

export type OAuthProvider = 'google' | 'twitter'

export interface OAuthAuthUrlRequest extends UtmValues {
  provider: OAuthProvider
  /** Where the provider's pages lead back to. */
  callback: string
  /** The host name of this page. */
  affiliateCode: string
  source: string
}

const readSession = recordReader<AuthSession>({
  texts: ['accessToken', 'sessionID'],
  others: { user: readSessionUser },
})

/** Some backends know the call by another name; only a 404 says so. */
const AVAILABILITY_PATHS = [
  '/auth/username-available',
  '/auth/username_available',
  '/auth/username/available',
] as const

export const authApi = {
  login: (credentials: Credentials) => postAs(readSession, '/auth/login', credentials),

  register: (registration: RegisterRequest) => post('/auth/register', registration),

  async checkUsernameAvailable(username: string) {
    let answer!: ApiResponse<UsernameAvailability>
    for (const path of AVAILABILITY_PATHS) {
      answer = await get<UsernameAvailability>(path, { username })
      if (!isMissing(answer)) break
    }
    return answer
  },

  /** Tries the forms in which backends take the session id, until one is accepted. */
  async logout(sessionId: string) {
    let answer = await post('/auth/logout', undefined, { params: { session_id: sessionId } })
    if (!answer.success) answer = await post('/auth/logout', { sessionID: sessionId })
    if (!answer.success) answer = await post('/auth/logout', { session_id: sessionId })
    return answer
  },

  getOAuthAuthURL: (request: OAuthAuthUrlRequest) =>
    post<{ url?: string }>('/auth/oauth/authurl', request),

  bindEmail: (body: { email: string }) => post<{ message?: string }>('/auth/bind-email', body),

  verifyEmail: (body: { token: string }) =>
    post<{ email?: string; verified?: boolean }>('/auth/verify-email', body),

  requestPasswordReset: (body: { email: string }) => post('/auth/password-reset/request', body),

  verifyPasswordReset: (body: { email: string; token: string }) =>
    post<{ valid?: boolean }>('/auth/password-reset/verify', body),

  confirmPasswordReset: (body: { email: string; token: string; newPassword: string }) =>
    post('/auth/password-reset/confirm', body),
}
