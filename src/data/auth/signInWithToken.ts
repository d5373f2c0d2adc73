import type { ApiResponse } from '#/core/http/apiResponse'
import { normalizeIdText } from '#/core/normalizeIdText'
import { currentUserId } from '#/core/session/currentUser'
import { useUserStore, type SessionUser } from '#/core/session/useUserStore'
import { userApi } from '#/data/users/userApi'

/**
 * Ends every social sign-in: the token, alone so far, asks for its user and becomes the session.
 * Until the user has come the token is on trial and whoever is signed in stays so; a refusal, a
 * cancelled or a failed call leave the session as it was.
 */
export async function signInWithToken(
  token: string,
  {
    signal,
    mayReplace = true,
  }: {
    signal?: AbortSignal
    /** False for a token that nobody here asked for: another account's session then stays. */
    mayReplace?: boolean
  } = {},
): Promise<ApiResponse<SessionUser>> {
  const answer = await userApi.me({ accessToken: token, signal })
  if (!answer.success || !answer.data || signal?.aborted) return { ...answer, success: false }
  const running = currentUserId()
  if (!mayReplace && running && running !== normalizeIdText(answer.data.id)) {
    return { ...answer, success: false }
  }
  useUserStore.getState().setAuth(answer.data, token)
  return answer
}
