import { useCurrentUserId } from '#/core/session/currentUser'
import { followedPerson, type FollowedPerson } from '#/data/users/following'
import { useFollowChanges } from '#/data/users/followMarks'
import { userProfileApi } from '#/data/users/userProfileApi'
import { useKeptList } from '#/ui/lists/useKeptList'

interface Row extends FollowedPerson {
  /** The viewer follows them no longer; a refusal brings them back. */
  isLetGo?: boolean
}

const isLetGo = (row: Row) => row.isLetGo === true

/** Whom somebody follows; `people` are those to be shown. */
export function useFollowingList(userId: string) {
  const isOwn = useCurrentUserId() === userId
  const list = useKeptList<Row>(
    async ({ page, size, signal }) => {
      const answer = await userProfileApi.following(userId, { page, size }, { signal })
      return { ...answer, data: (answer.data ?? []).map(followedPerson) }
    },
    userId || null,
    { isGone: isLetGo },
  )

  useFollowChanges((id, isFollowing) => {
    if (!isOwn) return
    list.setItems((rows) =>
      rows.map((row) => (row.id === id ? { ...row, isLetGo: !isFollowing } : row)),
    )
  }, list.keptAt)
  return { list, people: list.items.filter((row) => !isLetGo(row)) }
}
