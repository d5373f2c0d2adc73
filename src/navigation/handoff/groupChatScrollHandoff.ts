import { createHandoff, createScrollMemory } from './handoff'

/** How far a group's room was scrolled when it was left. */
export interface GroupChatScrollHandoff {
  groupId: string
  scrollTop: number
  savedAt: number
}

const handoff = createHandoff<GroupChatScrollHandoff>('mivo_group_chat_scroll_handoff_v1')
const scroll = createScrollMemory()

export const registerGroupChatScrollContainer = scroll.register
export const recordGroupChatScrollTop = scroll.record
export const clearGroupChatScrollHandoff = handoff.clear

export function saveGroupChatScrollHandoff(groupId: string): void {
  const id = groupId.trim()
  if (id) handoff.save({ groupId: id, scrollTop: scroll.offset(), savedAt: Date.now() })
}

/** The offset saved for that group, left in place until the room has restored it. */
export function peekGroupChatScrollHandoff(groupId: string): number | null {
  const record = handoff.read()
  const id = groupId.trim()
  return id && record?.groupId === id ? Math.max(record.scrollTop, 0) : null
}
