/*
 * Shapes chat groups, their messages and the people in them for the client, seen through the eyes
 * of whoever is asking. The list row and the full group share the same basics and differ in what
 * they add: the row tells about messages, the full view about joining. Nobody being signed in is
 * allowed for throughout.
 */
import { isMember, memberIds, messagesFor, pending, unreadOf } from '../chat/membership'
import type { ChatGroup, ChatMessage } from '../chat/records'
import type { Sight } from '../context'
import { iso } from '../envelope'
import { absolute } from '../media'
import type { User } from '../records'
import { personView } from './user'

const week = 7 * 86_400_000

/**
 * Being dissolved outranks being removed. Someone who has an entry in the members but no longer
 * counts as a member is 'removed'; a stranger without an entry gets 'active'.
 */
const basics = (sight: Sight, group: ChatGroup) => {
  const { me } = sight.var
  return {
    id: group.id,
    name: group.name,
    avatar: group.avatar ? absolute(sight, group.avatar) : null,
    groupNo: group.groupNo,
    isOfficial: group.isOfficial,
    membershipState:
      group.dissolvedAt !== null
        ? 'dissolved'
        : group.members.has(me?.id ?? '') && !isMember(group, me)
          ? 'removed'
          : 'active',
    currentUserRole: group.ownerId === me?.id ? 'owner' : 'member',
  }
}

/** A group in the list of somebody who is, or was, in it. */
export function groupRowView(sight: Sight, group: ChatGroup) {
  const userId = sight.var.me?.id ?? ''
  const member = group.members.get(userId)
  // Taken from the messages meant for this member, not from the whole group. If there are none,
  // the preview is empty and the group's creation time stands in.
  const last = member && messagesFor(group, member).at(-1)
  return {
    ...basics(sight, group),
    joinStatus: 'joined',
    lastMessagePreview: last?.content ?? '',
    lastMessageAt: iso(last?.createdAt ?? group.createdAt),
    unreadCount: member ? unreadOf(group, userId, member) : 0,
  }
}

export function groupView(sight: Sight, group: ChatGroup) {
  const { me, records } = sight.var
  // Membership outranks an open application. The week for the name is the past seven days, not a
  // calendar week, and a group never renamed counts as renamed at 0.
  const isJoined = isMember(group, me)
  return {
    ...basics(sight, group),
    description: group.description,
    memberCount: memberIds(group).length,
    maxMembers: group.maxMembers,
    ownerID: group.ownerId,
    joinMode: group.joinMode,
    isJoined,
    joinStatus: isJoined ? 'joined' : pending(group.applications, me?.id) ? 'pending' : 'none',
    nameChangedThisWeek: (group.renamedAt ?? 0) > records.clock.now() - week,
    createdAt: iso(group.createdAt),
  }
}

/** Clients show the username, and in a group people go by the name they chose. */
export const chatPersonView = (sight: Sight, user: User) => ({
  ...personView(sight, user),
  username: user.nickname,
})

export function messageView(sight: Sight, group: ChatGroup, message: ChatMessage) {
  // An event makes it a system message, whose sender is the one who acted. A sender missing from
  // the records leaves the sender undefined, while senderId remains.
  const { id, senderId, content, createdAt, event } = message
  const { users } = sight.var.records
  const sender = users.get(senderId)
  return {
    id,
    groupId: group.id,
    type: event ? 'system' : 'text',
    content,
    createdAt: iso(createdAt),
    senderId,
    sender: sender && chatPersonView(sight, sender),
    ...(event && {
      systemData: {
        ...event,
        actorId: senderId,
        actorName: sender?.nickname,
        targetName: users.get(event.targetId ?? '')?.nickname,
        description: content,
      },
    }),
  }
}
