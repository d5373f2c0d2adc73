import type { User } from '../records'
import type { ChatGroup, ChatMember, ChatRequest } from './records'

export const isMember = (group: ChatGroup, user: User | null) =>
  group.members.get(user?.id ?? '')?.removedAfter === null

export const memberIds = (group: ChatGroup) =>
  [...group.members].filter(([, member]) => member.removedAfter === null).map(([id]) => id)

export const isFull = (group: ChatGroup) => memberIds(group).length >= group.maxMembers

/** What somebody may read: all of it, or what was there when they were removed. */
export const messagesFor = (group: ChatGroup, { removedAfter }: ChatMember) =>
  removedAfter === null ? group.messages() : group.messages().slice(0, removedAfter)

export const unreadOf = (group: ChatGroup, userId: string, member: ChatMember) =>
  messagesFor(group, member)
    .slice(member.read)
    .filter(({ senderId, event }) => senderId !== userId && !event).length

export const pending = (requests: Map<string, ChatRequest>, userId: string | undefined) =>
  [...requests.values()].find((row) => row.userId === userId && row.status === 'pending')
