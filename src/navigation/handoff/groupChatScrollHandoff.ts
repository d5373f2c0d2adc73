import { createHandoff } from './handoff'

/** Where somebody reads: whatever is said meanwhile, above or below it, does not move them. */
export interface ReadingPlace {
  /** The first message in view. */
  row: string
  /** How much of it lies above, as a share of its height: a turned phone gives it another. */
  passed: number
}

/** Where somebody was reading in a group's room when they left it. */
export interface GroupChatScrollHandoff extends ReadingPlace {
  groupId: string
  savedAt: number
}

const handoff = createHandoff<GroupChatScrollHandoff>('mivo_group_chat_scroll_handoff_v1')
let place: ReadingPlace | null = null

/** Null at the end: who comes back there finds what is new. */
export const recordGroupChatPlace = (now: ReadingPlace | null) => void (place = now)
export const clearGroupChatScrollHandoff = handoff.clear

export function saveGroupChatScrollHandoff(groupId: string): void {
  const id = groupId.trim()
  if (id && place) handoff.save({ groupId: id, ...place, savedAt: Date.now() })
}

/** The place saved for that group, left there until the room has found it again. */
export function peekGroupChatScrollHandoff(groupId: string): ReadingPlace | null {
  const record = handoff.read()
  return record?.groupId === groupId.trim() ? record : null
}
