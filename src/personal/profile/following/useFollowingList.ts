import { isRecord } from '#/core/isRecord'
import { usePagedList } from '#/core/requests/usePagedList'
import { userProfileApi } from '#/data/users/userProfileApi'
import { followingKey, readFollowingEntry, type FollowingEntry } from './followingEntry'

export const useFollowingList = (userId: string) =>
  usePagedList<FollowingEntry>(
    async ({ page, size, signal }) => {
      const answer = await userProfileApi.following(userId, { page, size }, { signal })
      return { ...answer, data: (answer.data ?? []).filter(isRecord).map(readFollowingEntry) }
    },
    userId || null,
    { idOf: followingKey },
  )
