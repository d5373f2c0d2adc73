export interface ChatGroup {
  id: string
  /** The short number people pass on to each other. */
  groupNo: string
  name: string
  description: string
  avatar: string
  isOfficial: boolean
  /** "manual": the owner decides who joins. */
  joinMode: 'auto' | 'manual'
  ownerId: string
  maxMembers: number
  createdAt: number
  renamedAt: number | null
  dissolvedAt: number | null
  /** By user id; who was removed stays listed, to read that it happened. */
  members: Map<string, ChatMember>
  /** Oldest first. Those of the seeds are written when somebody first looks. */
  messages: () => ChatMessage[]
  applications: Map<string, ChatRequest>
  invitations: Map<string, ChatRequest>
}

export interface ChatMember {
  joinedAt: number
  /** How many messages of the group lie before the read mark. */
  read: number
  /** How many messages there were when this person was removed; null for members. */
  removedAfter: number | null
}

export interface ChatMessage {
  id: string
  senderId: string
  content: string
  createdAt: number
  /** Only where the group itself reports something; the content is the line to show. */
  event?: { action: string; targetId?: string }
}

/** Somebody asks to join, or is asked to. */
export interface ChatRequest {
  id: string
  userId: string
  createdAt: number
  status: 'pending' | 'approved' | 'rejected'
}
