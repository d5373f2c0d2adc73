import { usePagedList } from '#/core/requests/usePagedList'
import { followedPerson, type FollowedPerson } from '#/data/users/following'
import { userProfileApi } from '#/data/users/userProfileApi'

export const useFollowingList = (userId: string) =>
  usePagedList<FollowedPerson>(async ({ page, size, signal }) => {
    const answer = await userProfileApi.following(userId, { page, size }, { signal })
    return { ...answer, data: (answer.data ?? []).map(followedPerson) }
  }, userId || null)
