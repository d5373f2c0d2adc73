import { create } from 'zustand'
import { sameUser, userIdOf } from '#/core/session/currentUser'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { notificationApi } from './notificationApi'

interface NotificationState {
  unreadCount: number
  /** How many mounted pieces want the count kept fresh. */
  subscriberCount: number
  /** A request is planned. */
  isPolling: boolean
  isFetching: boolean
  /** When the last request ended, well or not. */
  lastSyncedAt: number

  subscribe: () => void
  unsubscribe: () => void
  refreshUnreadCount: () => Promise<number>
  setUnreadCount: (count: number) => void
  decrementUnreadCount: (by?: number) => void
}

const INTERVAL_MS = 5000

/** Unread system notifications: one count and one poll for the whole client. */
export const useNotificationStore = create<NotificationState>()((set, read) => ({
  unreadCount: 0,
  subscriberCount: 0,
  isPolling: false,
  isFetching: false,
  lastSyncedAt: 0,

  subscribe: () => {
    set(({ subscriberCount }) => ({ subscriberCount: subscriberCount + 1 }))
    schedule(0)
  },
  unsubscribe: () => {
    set(({ subscriberCount }) => ({ subscriberCount: Math.max(0, subscriberCount - 1) }))
    if (read().subscriberCount === 0) stop()
  },

  refreshUnreadCount: async () => {
    if (read().isFetching) return read().unreadCount
    set({ isFetching: true })
    const isSameUser = sameUser()
    const answer = await notificationApi.getUnreadNotificationCount()
    // A late answer must not show the next user the last one's count.
    const count =
      answer.success && isSameUser() ? (answer.data?.unreadCount ?? 0) : read().unreadCount
    set({ unreadCount: Math.max(0, count), lastSyncedAt: Date.now(), isFetching: false })
    return count
  },

  setUnreadCount: (count) => set({ unreadCount: Math.max(0, count) }),
  decrementUnreadCount: (by = 1) =>
    set(({ unreadCount }) => ({ unreadCount: Math.max(0, unreadCount - by) })),
}))

let timer: ReturnType<typeof setTimeout> | undefined

function stop() {
  clearTimeout(timer)
  useNotificationStore.setState({ isPolling: false })
}

const isWanted = () =>
  !document.hidden &&
  useNotificationStore.getState().subscriberCount > 0 &&
  isSignedIn(useUserStore.getState())

/** The next request, in place of the one that is planned. */
function schedule(delay: number) {
  stop()
  if (!isWanted()) return
  useNotificationStore.setState({ isPolling: true })
  timer = setTimeout(() => {
    void useNotificationStore
      .getState()
      .refreshUnreadCount()
      .finally(() => schedule(INTERVAL_MS))
  }, delay)
}

let isBootstrapped = false

/** Follows the page's visibility and the session from now on; calling it again does nothing. */
export function bootstrapNotificationPolling(): void {
  if (isBootstrapped) return
  isBootstrapped = true
  document.addEventListener('visibilitychange', () => schedule(0))
  useUserStore.subscribe((session, before) => {
    if (userIdOf(session) === userIdOf(before)) return
    useNotificationStore.getState().setUnreadCount(0)
    schedule(0)
  })
}
