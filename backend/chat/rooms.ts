import { Refusal } from '../envelope'
import type { Records, User } from '../records'
import { groupRowView, messageView } from '../views/chatGroup'
import { push } from './lines'
import { isFull, isMember, memberIds, pending } from './membership'
import type { ChatGroup, ChatMessage } from './records'

/** Clients know by the code that there is no use in asking again. */
export const groupGone = () => new Refusal(404, 'This group no longer exists', 1000)

/** A message is known by its group and its place in it, so that ids grow with time. */
export const messageId = (groupId: string, place: number) =>
  groupId + String(place).padStart(6, '0')

/** Writes into the group and tells every member at once, the writer included. */
export function say(
  records: Records,
  group: ChatGroup,
  sender: User,
  content: string,
  event?: ChatMessage['event'],
  frame = 'message',
) {
  const messages = group.messages()
  const message: ChatMessage = {
    id: messageId(group.id, messages.length + 1),
    senderId: sender.id,
    content,
    // No two at the same moment: clients put them in order by their time.
    createdAt: Math.max(records.clock.now(), (messages.at(-1)?.createdAt ?? 0) + 1),
    ...(event && { event }),
  }
  messages.push(message)
  push(records, memberIds(group), frame, (sight) => messageView(sight, group, message))
  return message
}

/** Every way into a group ends here. */
export function enter(
  records: Records,
  group: ChatGroup,
  user: User,
  event: 'join' | 'create' = 'join',
) {
  if (isMember(group, user)) return
  if (isFull(group)) throw new Refusal(409, 'This group is full')
  group.members.set(user.id, {
    joinedAt: records.clock.now(),
    read: group.messages().length,
    removedAfter: null,
  })
  for (const requests of [group.applications, group.invitations]) {
    const open = pending(requests, user.id)
    if (open) open.status = 'approved'
  }
  push(records, [user.id], 'added_to_group', (sight) => groupRowView(sight, group))
  const did = event === 'join' ? 'joined' : 'created'
  say(records, group, user, `${user.nickname} ${did} the group`, { action: event })
}

export function dissolve(records: Records, group: ChatGroup, owner: User) {
  say(records, group, owner, `${owner.nickname} dissolved the group`, { action: 'dismiss' })
  group.dissolvedAt = records.clock.now()
  const people = memberIds(group)
  group.members.delete(owner.id)
  push(records, people, 'group_update', () => ({ groupId: group.id }))
}

/** Whoever closes their account leaves no group behind that nobody can run. */
export function leaveAll(records: Records, user: User) {
  for (const group of records.chatGroups.values()) {
    if (group.ownerId === user.id && group.dissolvedAt === null) dissolve(records, group, user)
    group.members.delete(user.id)
  }
}
