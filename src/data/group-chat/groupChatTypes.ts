/** A group as lists, details and searches know it; each of them reads only some of the fields. */
export interface GroupChat {
  id: string
  name: string
  avatarUrl?: string | null
  description?: string
  memberCount?: number
  /** 0 where nobody set a limit. */
  maxMembers?: number
  groupNumber?: string
  isOfficial?: boolean
  ownerId?: string
  /** "admin": the owner decides who joins. */
  reviewMode?: ReviewMode
  joinStatus?: 'none' | 'pending' | 'joined'
  membershipState?: 'active' | 'dissolved' | 'removed'
  currentUserRole?: GroupChatRole
  nameChangedThisWeek?: boolean
  lastMessage?: string
  lastMessageAt?: string
  unreadCount?: number
}

export type ReviewMode = 'automatic' | 'admin'
export type GroupChatRole = 'owner' | 'member'

/** What the group itself reports: who did what to whom, and the line that says so. */
export interface GroupChatSystemData {
  action?: string
  actorId?: string
  actorName?: string
  targetId?: string
  targetName?: string
  description?: string
}

/** "system" is what the group itself reports. Any other kind is drawn as a bubble with its text. */
export const messageTypes = ['text', 'image', 'system'] as const

export interface GroupChatMessage {
  id: string
  groupId: string
  type: (typeof messageTypes)[number]
  content: string
  /** The server's text, unchanged: messages are put in order by it. */
  createdAt: string
  isMine: boolean
  sender?: { id: string; name: string; avatarUrl: string | null }
  systemData?: GroupChatSystemData
  /** The id that a message had while it was being sent; it keeps its place on the screen by it. */
  clientId?: string
  /** Only on what the server has not confirmed. */
  sendStatus?: 'pending' | 'failed'
  /** The local message whose row this one took: it may turn out to be another of that text. */
  tookPlaceOf?: GroupChatMessage
  /** The time of the newest message that was there when this local one was written. */
  writtenAfter?: string
}

export interface GroupChatMember {
  id: string
  name: string
  avatarUrl: string | null
  joinedAt: string
  role: GroupChatRole
}

/** A request to join. */
export interface GroupChatApplication {
  id: string
  groupId: string
  userId?: string
  name: string
  avatarUrl: string | null
  appliedAt: string
  status: 'pending' | 'approved' | 'rejected'
}

/** Somebody who can be invited. */
export interface GroupChatInviteCandidate {
  id: string
  name: string
  avatarUrl: string | null
  uid: string
}
