import { CANCELLED, failure, type ApiResponse } from '#/core/http/apiResponse'
import { useUserStore } from '#/core/session/useUserStore'
import {
  hasProfileDiffWithStore,
  mapProfileToStoreUser,
  normalizeProfile,
  type UserProfile,
} from './userProfile'
import { userProfileApi } from './userProfileApi'

/** Reads the own profile and tells the session what it did not know. */
export async function syncOwnProfile(): Promise<ApiResponse<UserProfile | null>> {
  const { accessToken } = useUserStore.getState()
  const answer = await userProfileApi.me()
  const session = useUserStore.getState()
  // Somebody has signed out or in meanwhile.
  if (session.accessToken !== accessToken) return failure(CANCELLED, '')
  if (!answer.success || !answer.data) return answer
  const profile = normalizeProfile(answer.data)
  if (hasProfileDiffWithStore(profile, session.user)) {
    session.updateUser(mapProfileToStoreUser(profile))
  }
  return { ...answer, data: profile }
}
