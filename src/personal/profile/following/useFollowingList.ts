import { useCurrentUserId } from '#/core/session/currentUser'
import { followedPerson, type FollowedPerson } from '#/data/users/following'
import { useFollowChanges } from '#/data/users/followMarks'
import { userProfileApi } from '#/data/users/userProfileApi'
import { useKeptList } from '#/ui/lists/useKeptList'

export function useFollowingList(userId: string) {
  const isOwn = useCurrentUserId() === userId
  const list = useKeptList<FollowedPerson>(async ({ page, size, signal }) => {
    const answer = await userProfileApi.following(userId, { page, size }, { signal })
    return { ...answer, data: (answer.data ?? []).map(followedPerson) }
  }, userId || null)

  useFollowChanges((id, isFollowing) => {
    if (isOwn && !isFollowing) {
      list.setItems((people) => people.filter((person) => person.id !== id))
    }
  }, list.keptAt)
  return list
}
