import { followUser, unfollowUser } from '#/data/creators/followApi'
import { useMarkChanges } from '#/data/engagement/markChanges'
import { toggleMark } from '#/data/engagement/toggleMark'

/** Whether a change is under way: `useIsSending(followKey(id))`. */
export const followKey = (userId: string) => `follow:${userId}`

/** Follows a person or no longer; `waits` shows it only once the server has agreed. */
export const toggleFollow = (userId: string, isFollowing: boolean, waits = false) =>
  toggleMark({
    kind: 'follow',
    id: userId,
    now: { isOn: isFollowing, count: 0 },
    waits,
    send: (isOn) => (isOn ? followUser : unfollowUser)(userId),
  })

/** Tells whom the viewer follows from now on, or no longer, wherever that was done. */
export function useFollowChanges(
  onChange: (userId: string, isFollowing: boolean) => void,
  keptAt?: number,
) {
  useMarkChanges((change) => {
    if (change.kind === 'follow') onChange(change.id, change.isOn)
  }, keptAt)
}
