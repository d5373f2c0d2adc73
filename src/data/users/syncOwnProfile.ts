import { CANCELLED, failure, type ApiResponse } from '#/core/http/apiResponse'
import { changedSince } from '#/core/session/changedSince'
import { sameUser } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import {
  hasProfileDiffWithStore,
  mapProfileToStoreUser,
  normalizeProfile,
  type UserProfile,
} from './userProfile'
import { userProfileApi } from './userProfileApi'

/** Reads the own profile, `anew` after a change, and tells the session what it did not know. */
export async function syncOwnProfile(
  options?: Parameters<typeof userProfileApi.me>[0],
): Promise<ApiResponse<UserProfile | null>> {
  const isSameUser = sameUser()
  const before = useUserStore.getState().user
  const answer = await userProfileApi.me(options)
  // Somebody has signed out or in meanwhile.
  if (!isSameUser()) return failure(CANCELLED, '')
  if (!answer.success || !answer.data) return answer
  const session = useUserStore.getState()
  const profile = normalizeProfile(answer.data)
  if (hasProfileDiffWithStore(profile, session.user)) {
    session.updateUser({ ...mapProfileToStoreUser(profile), ...changedSince(before) })
  }
  return { ...answer, data: profile }
}
