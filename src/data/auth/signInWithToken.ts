import { CANCELLED, failure, type ApiResponse } from '#/core/http/apiResponse'
import { idOf } from '#/core/normalizeIdText'
import { currentUserId } from '#/core/session/currentUser'
import { useUserStore, type SessionUser } from '#/core/session/useUserStore'
import { userApi } from '#/data/users/userApi'
import { beginSignIn } from './beginSignIn'

/**
 * Ends every social sign-in: the token, alone so far, asks for its user and becomes the session.
 * Until the user has come the token is on trial and the session stays as it is, also after a refused,
 * a cancelled or a failed call.
 */
export async function signInWithToken(
  token: string,
  {
    signal,
    agree,
  }: {
    signal?: AbortSignal
    /** For a token that nobody here may have asked for: whether the person wants to be its user. */
    agree?: (user: SessionUser) => Promise<boolean>
  } = {},
): Promise<ApiResponse<SessionUser>> {
  const isNewest = beginSignIn()
  const answer = await userApi.me({ accessToken: token, signal })
  if (!isNewest()) return failure(CANCELLED, '')
  if (!answer.success || !answer.data || signal?.aborted) return { ...answer, success: false }
  const isRunning = currentUserId() !== '' && currentUserId() === idOf(answer.data)
  const isAgreed = isRunning || !agree || (await agree(answer.data))
  if (!isAgreed || signal?.aborted || !isNewest()) return failure(CANCELLED, '')
  useUserStore.getState().setAuth(answer.data, token)
  return answer
}
