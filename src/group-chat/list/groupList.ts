import { createStore } from 'zustand'
import { errorOf, isInDoubt, type ApiError, type ApiResponse } from '#/core/http/apiResponse'
import { optimistic } from '#/core/requests/optimistic'
import { waitAfter } from '#/core/requests/untilDone'
import { groupChatApi } from '#/data/group-chat/groupChatApi'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import {
  isNewsTo,
  sumGroupUnreadCount,
  useGroupChatStore,
  type GroupChatIncomingSummary,
} from '#/data/group-chat/useGroupChatStore'
import { clearGroupChatUnreadInList, withGroup, withMessage } from './groupRows'

interface GroupListState {
  /** The own groups, the one with the newest message first. */
  mine: GroupChat[]
  recommended: GroupChat[]
  /** Nothing can be shown yet. */
  loading: boolean
  recommendedLoading: boolean
  /** The own groups have come at least once. */
  listLoaded: boolean
  /** Why they have not. */
  error: ApiError | null
}

/** Users with more groups than this get no recommendations. */
export const MOST_GROUPS_WITH_RECOMMENDATIONS = 6

const fresh: GroupListState = {
  mine: [],
  recommended: [],
  loading: true,
  recommendedLoading: false,
  listLoaded: false,
  error: null,
}

/**
 * The groups of one person, kept up to date by what the chat line brings, and the owner of the unread
 * counts: their sum is the store's.
 */
export function createGroupList() {
  const store = createStore<GroupListState>(() => fresh)
  const { getState: read, setState: set } = store
  let selectedId: string | null = null
  let running = new AbortController()
  /** The own groups are being read. */
  let isReading = false
  let answers = 0
  /** Readings in a row that failed. */
  let failures = 0
  /** News that came while the groups were being read: applied again after an answer that is older. */
  let missed: (() => unknown)[] = []
  /** Unread messages of groups that are not in the list yet. */
  let unreadElsewhere = 0

  const rowOf = (groupId: string) => read().mine.find(({ id }) => id === groupId)

  function setMine(given: GroupChat[], more?: Partial<GroupListState>) {
    const mine = clearGroupChatUnreadInList(given, selectedId)
    if (mine === read().mine && !more) return
    set({ ...more, mine })
    const unread = sumGroupUnreadCount(mine) + unreadElsewhere
    if (read().listLoaded) useGroupChatStore.getState().setUnreadCount(unread)
  }

  function takeMessage(summary: GroupChatIncomingSummary) {
    if (rowOf(summary.groupId)) return setMine(withMessage(read().mine, summary))
    unreadElsewhere += summary.unreadDelta
  }

  function hearMessage(summary: GroupChatIncomingSummary) {
    if (!isReading && !rowOf(summary.groupId)) void load(true)
    if (isReading) missed.push(() => isNewsTo(read().mine, summary) && takeMessage(summary))
    takeMessage(summary)
  }

  function hearGroup(group: GroupChat) {
    if (isReading) missed.push(() => !rowOf(group.id) && hearGroup(group))
    setMine(withGroup(read().mine, group), {
      recommended: read().recommended.filter(({ id }) => id !== group.id),
    })
  }

  /**
   * Reads everything anew; quietly, what is shown stays until the answers are there. Returns the
   * failure that people should be told of. `heard`: news that the answer before this one lacked.
   */
  async function load(isQuiet = false, heard: typeof missed = []): Promise<ApiResponse | null> {
    running.abort()
    const { signal } = (running = new AbortController())
    const quiet = isQuiet && read().listLoaded
    missed = [...heard]
    isReading = true
    if (!quiet) set({ loading: true, error: null, recommended: [], recommendedLoading: false })

    const own = await groupChatApi.getMyGroupChats({ signal })
    if (signal.aborted) return null
    isReading = false
    if (!own.success) {
      if (!quiet) {
        set({ mine: [], loading: false, error: errorOf(own) })
        return null
      }
      // The load before this one may have been stopped while it waited for recommendations.
      set({ recommendedLoading: false })
      // Nobody sees that what is shown is out of date.
      if (isInDoubt(own))
        setTimeout(() => !signal.aborted && void load(true), waitAfter(++failures))
      return null
    }
    answers++
    failures = 0
    unreadElsewhere = 0
    setMine(own.data ?? [], { loading: false, listLoaded: true })
    missed.forEach((hear) => hear())
    if (unreadElsewhere > 0) {
      setMine(read().mine, {})
      // A message came from a group that is not in the answer: it may be new, and in the next one.
      if (heard.length === 0) return load(true, missed)
    }

    if (read().mine.length > MOST_GROUPS_WITH_RECOMMENDATIONS) {
      set({ recommended: [], recommendedLoading: false })
      return null
    }
    if (!quiet) set({ recommendedLoading: true })
    const others = await groupChatApi.getRecommendedGroupChats({ signal })
    if (signal.aborted) return null
    set({ recommended: others.data ?? [], recommendedLoading: false })
    return quiet || others.success ? null : others
  }

  return {
    store,
    load: () => load(),
    refresh: () => load(true),

    /** Follows the chat line until the returned function is called, which forgets everything. */
    open() {
      // Every change counts: several messages can come between two drawings.
      const stopListening = useGroupChatStore.subscribe((now, before) => {
        const { lastListUpsert, lastIncoming } = now
        if (now.listUpsertSeq > before.listUpsertSeq && lastListUpsert) hearGroup(lastListUpsert)
        if (now.incomingSeq > before.incomingSeq && lastIncoming) hearMessage(lastIncoming)
        if (now.listRefreshSeq > before.listRefreshSeq) void load(true)
      })
      return () => {
        stopListening()
        running.abort()
        isReading = false
        unreadElsewhere = 0
        set(fresh)
      }
    },

    /** What is said in the group that is being read is not unread. */
    select(groupId: string | null) {
      selectedId = groupId
      setMine(read().mine)
    },
    clearUnread: (groupId: string) => setMine(clearGroupChatUnreadInList(read().mine, groupId)),

    async markAllRead(): Promise<ApiResponse | null> {
      const unread = new Map(read().mine.map(({ id, unreadCount = 0 }) => [id, unreadCount]))
      if (sumGroupUnreadCount(read().mine) === 0) return null
      const asOf = answers
      const answer = await optimistic({
        key: 'groups:read-all',
        apply: () => setMine(read().mine.map((group) => ({ ...group, unreadCount: 0 }))),
        send: groupChatApi.markAllGroupChatsAsRead,
        undo: () => {
          if (answers !== asOf) return
          const countOf = ({ id, unreadCount = 0 }: GroupChat) =>
            unreadCount + (unread.get(id) ?? 0)
          setMine(read().mine.map((group) => ({ ...group, unreadCount: countOf(group) })))
        },
      })
      // Lists that were asked for meanwhile may know nothing of it.
      if (isReading || answers !== asOf) void load(true)
      return answer
    },

    /** Shows at once what the server said about a group that somebody wants to be in. */
    setRecommended(group: GroupChat) {
      const { recommended } = read()
      set({ recommended: recommended.map((one) => (one.id === group.id ? group : one)) })
    },
  }
}
