import { currentUserId } from '#/core/session/currentUser'
import type {
  GroupChat,
  GroupChatApplication,
  GroupChatMember,
  GroupChatRole,
  ReviewMode,
} from './groupChatTypes'
import {
  countOf,
  first,
  flagOf,
  idTextOf,
  lower,
  oneOf,
  textOf,
  wireOf,
  type Wire,
} from './wireFields'

export function readReviewMode(value: unknown): ReviewMode | undefined {
  const mode = lower(value)
  if (mode === 'manual' || mode === 'admin') return 'admin'
  return mode === 'auto' || mode === 'automatic' ? 'automatic' : undefined
}

function readRole(value: unknown): GroupChatRole | undefined {
  const role = lower(value)
  if (role === 'owner' || role === 'admin') return 'owner'
  return role === 'member' ? 'member' : undefined
}

const joinStatusOf = (wire: Wire) =>
  oneOf(first(wire, 'joinStatus', 'join_status'), 'none', 'pending', 'joined')

/** What every source tells of a group. */
function readBasics(wire: Wire): GroupChat | null {
  const id = idTextOf(first(wire, 'id', 'ID'))
  if (!id) return null
  return {
    id,
    name: textOf(wire.name) ?? '',
    avatarUrl: textOf(first(wire, 'avatar', 'avatarUrl', 'avatar_url')) ?? null,
    groupNumber: textOf(first(wire, 'groupNo', 'group_no', 'groupNumber')),
    isOfficial: flagOf(first(wire, 'isOfficial', 'is_official')) === true,
    membershipState:
      oneOf(first(wire, 'membershipState', 'membership_state'), 'active', 'dissolved', 'removed') ??
      'active',
    currentUserRole: readRole(first(wire, 'currentUserRole', 'current_user_role')),
  }
}

/** A row of the own groups, asked for or pushed. */
export function mapIncomingGroupChatItem(value: unknown): GroupChat | null {
  const wire = wireOf(value)
  const basics = readBasics(wire)
  const unread = first(wire, 'unreadCount', 'unread_count')
  return (
    basics && {
      ...basics,
      joinStatus: joinStatusOf(wire) ?? 'joined',
      lastMessage:
        textOf(
          first(wire, 'lastMessagePreview', 'last_message_preview', 'lastMessage', 'last_message'),
        ) ?? '',
      lastMessageAt: textOf(first(wire, 'lastMessageAt', 'last_message_at')) ?? '',
      // What is pushed often leaves it out, which does not mean that all is read.
      unreadCount: unread === undefined ? undefined : countOf(unread),
    }
  )
}

/** A group in full; what the caller knows better wins, also by being absent. */
export function readGroup(value: unknown, known: Partial<GroupChat> = {}): GroupChat | null {
  const wire = wireOf(value)
  const basics = readBasics(wire)
  if (!basics) return null
  const ownerId = idTextOf(first(wire, 'ownerID', 'ownerId', 'owner_id'))
  const canRename = flagOf(first(wire, 'canChangeName', 'can_change_name'))
  return {
    ...basics,
    description: textOf(wire.description) ?? '',
    memberCount: countOf(first(wire, 'memberCount', 'member_count')),
    maxMembers: countOf(first(wire, 'maxMembers', 'max_members')),
    ownerId,
    reviewMode: readReviewMode(first(wire, 'joinMode', 'join_mode')),
    joinStatus:
      flagOf(first(wire, 'isJoined', 'is_joined')) === true
        ? 'joined'
        : (joinStatusOf(wire) ?? 'none'),
    currentUserRole:
      basics.currentUserRole ??
      readRole(first(wire, 'role', 'myRole')) ??
      (ownerId && ownerId === currentUserId() ? 'owner' : 'member'),
    nameChangedThisWeek:
      flagOf(first(wire, 'nameChangedThisWeek', 'name_changed_this_week')) ??
      (canRename === false || undefined),
    ...known,
  }
}

export function readMember(value: unknown): GroupChatMember[] {
  const wire = wireOf(value)
  const user = wireOf(first(wire, 'user', 'member', 'profile'))
  const id =
    idTextOf(first(wire, 'userId', 'userID', 'user_id')) ??
    idTextOf(first(user, 'id', 'ID', 'userId', 'userID')) ??
    idTextOf(first(wire, 'id', 'ID'))
  if (!id) return []
  const names = ['username', 'name', 'nickname']
  return [
    {
      id,
      name: textOf(first(user, ...names)) ?? textOf(first(wire, ...names)) ?? '',
      avatarUrl: avatarOf(user) ?? avatarOf(wire) ?? null,
      joinedAt: textOf(first(wire, 'joinedAt', 'joined_at')) ?? '',
      role: readRole(wire.role) ?? 'member',
    },
  ]
}

const avatarOf = (wire: Wire) => textOf(first(wire, 'avatar', 'avatarUrl'))

export function readApplication(value: unknown): GroupChatApplication[] {
  const wire = wireOf(value)
  const id = idTextOf(first(wire, 'id', 'ID'))
  if (!id) return []
  const person = wireOf(first(wire, 'applicant', 'user', 'member'))
  const own = ['userId', 'userID', 'user_id']
  const userId =
    idTextOf(first(wire, 'applicantId', 'applicant_id', 'applicantID', ...own)) ??
    idTextOf(first(person, 'id', 'ID', ...own))
  return [
    {
      id,
      groupId: idTextOf(first(wire, 'groupId', 'group_id')) ?? '',
      userId,
      name:
        textOf(first(person, 'username', 'nickname', 'name')) ??
        textOf(first(wire, 'name', 'username', 'nickname')) ??
        (userId ? `用户 ${userId}` : ''),
      avatarUrl: avatarOf(person) ?? avatarOf(wire) ?? null,
      appliedAt: textOf(first(wire, 'createdAt', 'created_at', 'appliedAt', 'applied_at')) ?? '',
      status: oneOf(lower(wire.status), 'approved', 'rejected') ?? 'pending',
    },
  ]
}
