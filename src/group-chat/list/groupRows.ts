import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import type { GroupChatIncomingSummary } from '#/data/group-chat/useGroupChatStore'

/** Nobody else can come in. */
export const isGroupChatFull = ({ memberCount = 0, maxMembers = 0 }: GroupChat) =>
  maxMembers > 0 && memberCount >= maxMembers

/** The very same list where nothing was unread. */
export function clearGroupChatUnreadInList(
  groups: GroupChat[],
  groupId: string | null | undefined,
): GroupChat[] {
  const isUnread = ({ id, unreadCount }: GroupChat) => id === groupId && Boolean(unreadCount)
  if (!groups.some(isUnread)) return groups
  return groups.map((group) => (isUnread(group) ? { ...group, unreadCount: 0 } : group))
}

const first = (groups: GroupChat[], group: GroupChat) => [
  group,
  ...groups.filter(({ id }) => id !== group.id),
]

/** A message moves its group to the top; a group that is not there stays away. */
export function withMessage(
  groups: GroupChat[],
  { groupId, lastMessage, lastMessageAt, unreadDelta }: GroupChatIncomingSummary,
): GroupChat[] {
  const group = groups.find(({ id }) => id === groupId)
  if (!group) return groups
  return first(groups, {
    ...group,
    lastMessage: lastMessage || group.lastMessage,
    lastMessageAt: lastMessageAt || group.lastMessageAt,
    unreadCount: Math.max(0, (group.unreadCount ?? 0) + unreadDelta),
  })
}

/**
 * A group that somebody came into stands first. The news tell only some of what is known of it: an empty
 * field says nothing, unless it is a number.
 */
export function withGroup(groups: GroupChat[], given: GroupChat): GroupChat[] {
  const known = groups.find(({ id }) => id === given.id)
  const told = Object.entries(given).filter(([, value]) => value || value === 0)
  return first(groups, {
    ...given,
    ...known,
    ...Object.fromEntries(told),
    joinStatus: 'joined',
    membershipState: given.membershipState ?? 'active',
  })
}
