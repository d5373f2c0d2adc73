/*
 * Holds the signed-in user's group chat rooms with their messages, drafts and paging, next to the
 * unread total and the news for the list of groups. A change to a single room goes through one
 * function that checks the owner, marks the room as just used and drops rooms beyond the limit.
 * Live messages also move the counters, and a gap marked while the line is down stays on a room
 * until its newest page is merged. Page numbers are also remembered outside the store, so they
 * have to be cleared, reset or forgotten together with the rooms.
 */
import { create } from 'zustand'
import { ownerId } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { resolveGroupChatSystemText } from './groupChatMessages'
import type { GroupChat, GroupChatMessage } from './groupChatTypes'
import {
  clearGroupChatMessagePages,
  forgetGroupChatMessagePage,
  restoreGroupChatMessagePage,
} from './messagePages'
import { isLocalMessage, mergeNewestPage, placeMessage, prependMessages } from './roomMessages'
import { useGroupChatSummary } from './useGroupChatSummary'

export interface GroupChatRoomState {
  group: GroupChat | null
  /** Oldest first, what is being sent last. */
  messages: GroupChatMessage[]
  hasMore: boolean
  /** How many pages of messages are here. */
  loadedPage: number
  /**
   * Time of the latest change in milliseconds; it decides which rooms leave first.
   */
  lastAccessAt: number
  draft: string
  /**
   * Set by a merged newest page or an upserted message. A live message alone leaves it as it was,
   * since the history may still be unread.
   */
  messagesHydrated: boolean
  groupHydrated: boolean
  /** The message after which some may be missing, as the line was down; "" before the first page is here. */
  lastBeforeGap?: string
}

/** What a new message means to the list of groups. */
export interface GroupChatIncomingSummary {
  groupId: string
  messageId: string
  lastMessage: string
  lastMessageAt: string
  unreadDelta: 0 | 1
}

interface GroupChatFields {
  /** Whose rooms these are. */
  ownerUserId: string | null
  rooms: Partial<Record<string, GroupChatRoomState>>
  /** The group whose room is on screen. */
  viewingGroupId: string | null
  /**
   * The counters grow with every event of their kind. Use `subscribe` to follow them: drawing can skip
   * some of their values.
   */
  incomingSeq: number
  lastIncoming: GroupChatIncomingSummary | null
  listRefreshSeq: number
  listUpsertSeq: number
  lastListUpsert: GroupChat | null
  unreadCount: number
}

interface GroupChatState extends GroupChatFields {
  touchRoom: (groupId: string) => void
  setGroup: (groupId: string, group: GroupChat) => void
  setDraft: (groupId: string, draft: string) => void
  setViewingGroupId: (groupId: string | null) => void
  setUnreadCount: (count: number) => void
  /** The newest page, oldest message first. */
  mergeLatestMessages: (groupId: string, page: GroupChatMessage[], hasMore: boolean) => void
  prependOlderMessages: (groupId: string, older: GroupChatMessage[], hasMore: boolean) => void
  upsertMessage: (groupId: string, message: GroupChatMessage) => void
  applyIncomingMessage: (message: GroupChatMessage) => void
  /** The line is down: what is said from now on is missing until a room reads its newest page again. */
  markGap: () => void
  bumpListRefresh: () => void
  upsertMyGroup: (group: GroupChat) => void
  clear: () => void
}

/**
 * One shared list, so that rooms without messages keep giving the same reference. It must not be
 * changed in place, as each new room starts with it.
 */
export const EMPTY_GROUP_CHAT_MESSAGES: GroupChatMessage[] = []

/**
 * A missing or negative count adds nothing: 3, -2 and none make 3.
 */
export const sumGroupUnreadCount = (groups: readonly GroupChat[]) =>
  groups.reduce((sum, { unreadCount = 0 }) => sum + Math.max(0, unreadCount), 0)

/** The groups were read before the message was there. */
export function isNewsTo(groups: readonly GroupChat[], message: GroupChatIncomingSummary) {
  const group = groups.find(({ id }) => id === message.groupId)
  // The negated comparison makes an unreadable time count as news: Date.parse gives NaN, and
  // comparing with NaN is false. An unknown group, or one without a last message, takes the same
  // way. Equal times are no news.
  return !(Date.parse(group?.lastMessageAt ?? '') >= Date.parse(message.lastMessageAt))
}

const MOST_ROOMS = 20

const initial: GroupChatFields = {
  ownerUserId: null,
  rooms: {},
  viewingGroupId: null,
  incomingSeq: 0,
  lastIncoming: null,
  listRefreshSeq: 0,
  listUpsertSeq: 0,
  lastListUpsert: null,
  unreadCount: 0,
}

const newRoom: GroupChatRoomState = {
  group: null,
  messages: EMPTY_GROUP_CHAT_MESSAGES,
  hasMore: true,
  loadedPage: 1,
  lastAccessAt: 0,
  draft: '',
  messagesHydrated: false,
  groupHydrated: false,
  lastBeforeGap: '',
}

/**
 * Nobody signed in becomes null, which equals the ownerUserId that the store starts with.
 */
const owner = () => ownerId() || null

/** Text that nobody but this room knows. */
const holdsUnsent = ({ draft, messages }: GroupChatRoomState) =>
  draft.trim() !== '' || messages.some(isLocalMessage)

/** What a person has to lose in their rooms; the rest is read anew. */
const unsentIn = (rooms: GroupChatFields['rooms']) =>
  Object.fromEntries(
    Object.entries(rooms).flatMap(([id, room]) => {
      if (!room || !holdsUnsent(room)) return []
      const { draft, lastAccessAt } = room
      const messages = room.messages.filter(isLocalMessage)
      // Starting from newRoom leaves out the group and the confirmed messages and marks the room
      // as not hydrated. The access time is kept, so the order in which rooms leave stays the
      // same.
      return [[id, { ...newRoom, draft, lastAccessAt, messages }]]
    }),
  )

/** Changes one room, which becomes the latest used; where there are too many, those least missed go. */
function withRoom(
  state: GroupChatFields,
  groupId: string,
  change: (room: GroupChatRoomState) => Partial<GroupChatRoomState>,
): Pick<GroupChatFields, 'ownerUserId' | 'rooms'> {
  const ownerUserId = owner()
  const isOwn = ownerUserId === state.ownerUserId
  // Rooms of another owner are not carried over, so the page numbers that belong to them go too.
  if (!isOwn) clearGroupChatMessagePages()
  const rooms = isOwn ? { ...state.rooms } : {}
  const room = rooms[groupId] ?? newRoom
  // lastAccessAt is written last, so no change can replace it.
  rooms[groupId] = { ...room, ...change(room), lastAccessAt: Date.now() }

  const spare = Object.keys(rooms).length - MOST_ROOMS
  if (spare > 0) {
    // Neither the changed room nor the one on screen may go. Of the others, those with nothing
    // unsent leave first, the longest unused ahead; a room with unsent text goes only when these
    // are not enough.
    const leavable = Object.entries(rooms)
      .filter(([id]) => id !== groupId && id !== state.viewingGroupId)
      .map(([id, other = newRoom]) => ({ id, at: other.lastAccessAt, kept: holdsUnsent(other) }))
      .sort((a, b) => Number(a.kept) - Number(b.kept) || a.at - b.at)
    // `rooms` is an object made above, so deleting from it leaves the previous state as it was.
    for (const { id } of leavable.slice(0, spare)) {
      delete rooms[id]
      forgetGroupChatMessagePage(id)
    }
  }
  return { ownerUserId, rooms }
}

/** The rooms of the signed-in user, what is unread in all groups, and what the list of groups must hear of. */
export const useGroupChatStore = create<GroupChatState>()((set) => {
  // The change is worked out inside `set`, from the state of that moment. A group without a room
  // gets one.
  const changeRoom = (groupId: string, change: Parameters<typeof withRoom>[2]) =>
    set((state) => withRoom(state, groupId, change))

  return {
    ...initial,

    // Even an empty change creates a missing room, makes it the latest used and checks the owner.
    touchRoom: (groupId) => changeRoom(groupId, () => ({})),
    setGroup: (groupId, group) => changeRoom(groupId, () => ({ group, groupHydrated: true })),
    setDraft: (groupId, draft) => changeRoom(groupId, () => ({ draft })),
    setViewingGroupId: (viewingGroupId) => set({ viewingGroupId }),
    setUnreadCount: (count) =>
      set((state) => {
        const unreadCount = Math.max(0, count)
        // Giving back the same state object keeps zustand from telling its subscribers about a
        // count that did not change.
        return unreadCount === state.unreadCount ? state : { unreadCount }
      }),

    mergeLatestMessages: (groupId, page, hasMore) =>
      changeRoom(groupId, (room) => {
        // Needed by the merge to tell whether the page meets the stored messages; the result below
        // then takes the mark away.
        const { lastBeforeGap } = room
        const merged = mergeNewestPage(room.messages, { page, hasMore, lastBeforeGap })
        // A restart drops the older pages, so the number kept outside has to fall back to 1 along
        // with loadedPage.
        if (merged.restarted) restoreGroupChatMessagePage(groupId, 1)
        // The newest page may say that more exist although the room has already read back to the
        // beginning. In that case hasMore stays false, unless the room was restarted or had not
        // been hydrated yet.
        return {
          messages: merged.messages,
          hasMore: hasMore && (room.hasMore || merged.restarted || !room.messagesHydrated),
          loadedPage: merged.restarted ? 1 : room.loadedPage,
          messagesHydrated: true,
          lastBeforeGap: undefined,
        }
      }),

    // An empty page does not count as loaded: loadedPage stays at 2, say, while hasMore still
    // takes the new value.
    prependOlderMessages: (groupId, older, hasMore) =>
      changeRoom(groupId, ({ messages, loadedPage }) => ({
        messages: prependMessages(messages, older),
        hasMore,
        loadedPage: older.length > 0 ? loadedPage + 1 : loadedPage,
      })),

    // Places a message without treating it as news: the unread total, incomingSeq and lastIncoming
    // stay as they are. This is the way for a send, its failure and its answer.
    upsertMessage: (groupId, message) =>
      changeRoom(groupId, ({ messages }) => ({
        messages: placeMessage(messages, message),
        messagesHydrated: true,
      })),

    applyIncomingMessage: (message) =>
      set((state) => {
        const { groupId, id, createdAt, isMine, type, content } = message
        // Read before withRoom places the message, or each one would look known. Rooms of another
        // owner do not count, as withRoom is about to leave them behind.
        const before = state.ownerUserId === owner() ? state.rooms[groupId]?.messages : undefined
        const isKnown = before?.some((one) => one.id === id && !isLocalMessage(one)) ?? false
        const rooms = withRoom(state, groupId, ({ messages }) => ({
          messages: placeMessage(messages, message),
        }))
        // A repeat is still placed and marks the room as used, but is not counted or announced
        // again.
        if (isKnown) return rooms
        // Messages that need no reading still raise incomingSeq below, so the list of groups can
        // show them as the latest.
        const isRead = isMine || type === 'system' || groupId === state.viewingGroupId
        const unreadDelta = isRead ? 0 : 1
        return {
          ...rooms,
          incomingSeq: state.incomingSeq + 1,
          unreadCount: state.unreadCount + unreadDelta,
          lastIncoming: {
            groupId,
            messageId: id,
            lastMessage:
              (type === 'system' && resolveGroupChatSystemText(message)) || content.trim(),
            lastMessageAt: createdAt,
            unreadDelta,
          },
        }
      }),

    markGap: () =>
      set(({ rooms }) => ({
        rooms: Object.fromEntries(
          Object.entries(rooms).map(([id, room]) => {
            const confirmed = room?.messages.filter((one) => !isLocalMessage(one)) ?? []
            // A mark that is already there stays. If the line fails after m2, brings m50 and fails
            // again before a page is read, the hole still begins after m2. The empty mark of a new
            // room is kept in the same way.
            const lastBeforeGap = room?.lastBeforeGap ?? confirmed[confirmed.length - 1]?.id ?? ''
            return [id, room && { ...room, lastBeforeGap }]
          }),
        ),
      })),

    bumpListRefresh: () => set(({ listRefreshSeq }) => ({ listRefreshSeq: listRefreshSeq + 1 })),
    // Without an id nothing is announced. A group that lacks its membership fields is taken as
    // joined and active.
    upsertMyGroup: (group) =>
      set((state) =>
        group.id
          ? {
              listUpsertSeq: state.listUpsertSeq + 1,
              lastListUpsert: {
                ...group,
                joinStatus: group.joinStatus ?? 'joined',
                membershipState: group.membershipState ?? 'active',
              },
            }
          : state,
      ),
    clear: () => {
      clearGroupChatMessagePages()
      // `ownerUserId` is the previous owner here, and the line below replaces it. Drafts and local
      // messages survive only if that owner is also the last user; the counters start again at 0.
      set(({ ownerUserId, rooms }) => ({
        ...initial,
        ownerUserId: owner(),
        rooms: useUserStore.getState().lastUserId === ownerUserId ? unsentIn(rooms) : {},
      }))
    },
  }
})

// Runs on changes only, which is enough because both stores start with 0 and null.
useGroupChatStore.subscribe(({ unreadCount, viewingGroupId }) => {
  useGroupChatSummary.setState({ unreadCount, viewingGroupId })
})
