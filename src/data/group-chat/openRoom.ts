import { isInDoubt, type ApiResponse } from '#/core/http/apiResponse'
import { sameUser } from '#/core/session/currentUser'
import {
  groupChatApi,
  markGroupChatMessagesAsRead,
  PAGE_SIZE,
  type GroupChatMessagePage,
} from './groupChatApi'
import { isGroupChatMissingError } from './groupChatRefusals'
import type { GroupChatMessage } from './groupChatTypes'
import { loadedPageOf, restoreGroupChatMessagePage } from './messagePages'
import { isLocalMessage, meetsStored, prependMessages } from './roomMessages'
import {
  EMPTY_GROUP_CHAT_MESSAGES,
  isNewsTo,
  sumGroupUnreadCount,
  useGroupChatStore,
  type GroupChatIncomingSummary,
} from './useGroupChatStore'

const store = useGroupChatStore.getState

const messagesOf = (groupId: string) =>
  store().rooms[groupId]?.messages ?? EMPTY_GROUP_CHAT_MESSAGES

/** Nobody would get another answer by asking once more. */
export const isSettled = (answer: ApiResponse) =>
  !isInDoubt(answer) || isGroupChatMissingError(answer.error)

const isConfirmed = (message: GroupChatMessage) => !isLocalMessage(message)

/** The newest message that the server knows of. */
export function newestMessageOf(groupId: string): GroupChatMessage | undefined {
  const confirmed = messagesOf(groupId).filter(isConfirmed)
  return confirmed[confirmed.length - 1]
}

const marking = new Set<string>()

/**
 * Tells the server that the room on screen is read as far as it is here. What comes while it is being
 * told is one more call, however much it is.
 */
export async function markRoomRead(groupId: string) {
  if (marking.has(groupId)) return
  marking.add(groupId)
  let marked = ''
  while (store().viewingGroupId === groupId) {
    const newest = newestMessageOf(groupId)?.id ?? marked
    if (newest === marked) break
    marked = newest
    await markGroupChatMessagesAsRead(groupId, newest)
  }
  marking.delete(groupId)
}

/** Reads the details of a group into its room. */
export async function loadGroup(groupId: string) {
  const isSameUser = sameUser()
  const answer = await groupChatApi.getGroupChat(groupId)
  const known = store().rooms[groupId]?.group
  if (!isSameUser()) return answer
  if (answer.data) store().setGroup(groupId, answer.data)
  // Nobody should go on writing to a group that is gone.
  else if (known && isGroupChatMissingError(answer.error)) {
    store().setGroup(groupId, { ...known, membershipState: 'dissolved' })
  }
  return answer
}

/** Somebody reads older messages in the open room: those must not give way to the newest ones. */
let isReadingOlder = false
export const setReadingOlder = (isReading: boolean) => void (isReadingOlder = isReading)

const LARGE_PAGE_SIZE = 100
const MOST_LARGE_PAGES = 10

/** The newest page; for whoever reads older messages, all that has come since those that are here. */
async function readLatestMessages(groupId: string, signal?: AbortSignal) {
  const isEnough = ({ items, hasMore }: GroupChatMessagePage) =>
    !hasMore || meetsStored(messagesOf(groupId), items, store().rooms[groupId]?.lastBeforeGap)

  const newest = await groupChatApi.getGroupChatMessages(groupId, { signal })
  if (!newest.success || !newest.data || !isReadingOlder || isEnough(newest.data)) return newest
  let items: GroupChatMessage[] = []
  for (let page = 1; page <= MOST_LARGE_PAGES; page++) {
    const options = { size: LARGE_PAGE_SIZE, page, signal }
    const answer = await groupChatApi.getGroupChatMessages(groupId, options)
    if (!answer.success || !answer.data) return answer
    items = prependMessages(items, answer.data.items)
    const all = { ...answer.data, items }
    if (isEnough(all)) return { ...answer, data: all }
  }
  return newest
}

/** Reads the newest page of a group into its room. */
export async function loadLatestMessages(groupId: string, signal?: AbortSignal) {
  const isSameUser = sameUser()
  const answer = await readLatestMessages(groupId, signal)
  if (answer.success && answer.data && isSameUser() && !signal?.aborted) {
    store().mergeLatestMessages(groupId, answer.data.items, answer.data.hasMore)
  }
  return answer
}

/**
 * Reads the next older messages into a room. Pages move on with every new message, so that one can
 * bring nothing new: the next one follows at once.
 */
export async function loadOlderMessages(
  groupId: string,
): Promise<ApiResponse<GroupChatMessagePage>> {
  const isSameUser = sameUser()
  // Before the newest messages are complete, the next page can be newer than what is here.
  if (store().rooms[groupId]?.lastBeforeGap !== undefined) {
    const newest = await loadLatestMessages(groupId)
    if (!newest.success || !isSameUser()) return newest
  }
  // After a long talk many pages are known; the last of them is read again, should some messages
  // have been taken back.
  const known = Math.floor(messagesOf(groupId).filter(isConfirmed).length / PAGE_SIZE) - 1
  restoreGroupChatMessagePage(groupId, Math.max(known, loadedPageOf(groupId) ?? 1))
  let last = ''
  for (;;) {
    const before = messagesOf(groupId)
    const answer = await groupChatApi.getGroupChatMessages(groupId, {
      before: before[0]?.createdAt || new Date().toISOString(),
    })
    // Laid out between two frames, rows above a list that a finger moves throw it past them: the
    // browser takes the finger's next step from the offset that the list had before.
    await new Promise(requestAnimationFrame)
    if (!answer.success || !answer.data || !isSameUser()) return answer
    const { items } = answer.data
    const oldest = items[0]?.id ?? last
    // The same page once more is all that there is.
    const hasMore = answer.data.hasMore && oldest !== last
    last = oldest
    store().prependOlderMessages(groupId, items, hasMore)
    if (!hasMore || messagesOf(groupId).length > before.length) return answer
  }
}

/** Counts what is unread in all groups anew. */
export async function countUnread(isCurrent: () => boolean = () => true) {
  const isSameUser = sameUser()
  const meanwhile: GroupChatIncomingSummary[] = []
  const stopListening = useGroupChatStore.subscribe(({ incomingSeq, lastIncoming }, before) => {
    if (incomingSeq > before.incomingSeq && lastIncoming) meanwhile.push(lastIncoming)
  })
  const answer = await groupChatApi.getMyGroupChats()
  stopListening()
  if (!answer.success || !isSameUser() || !isCurrent()) return false
  const groups = answer.data ?? []
  // The room on screen is being read; the server hears of it a moment later.
  const others = groups.filter(({ id }) => id !== store().viewingGroupId)
  const missed = meanwhile.filter((message) => isNewsTo(groups, message))
  const count = missed.reduce((sum, one) => sum + one.unreadDelta, sumGroupUnreadCount(others))
  store().setUnreadCount(count)
  return true
}

/** The list of groups reads itself anew; who was removed meanwhile reads so in the open room. */
export async function refreshGroups() {
  store().bumpListRefresh()
  const groupId = store().viewingGroupId
  return !groupId || isSettled(await loadGroup(groupId))
}

/** Brings into the open room what was said while nobody could tell it. */
export async function catchUpRoom() {
  const groupId = store().viewingGroupId
  if (!groupId) return true
  const known = newestMessageOf(groupId)?.id
  const answer = await loadLatestMessages(groupId)
  if (newestMessageOf(groupId)?.id !== known) void markRoomRead(groupId)
  return isSettled(answer)
}

/** The line is back: room, list and count hear of what happened meanwhile. False if some of it failed. */
export async function catchUp() {
  const caughtUp = await Promise.all([refreshGroups(), countUnread(), catchUpRoom()])
  return caughtUp.every(Boolean)
}
