import { useEffect, useEffectEvent, useRef } from 'react'
import { useNotificationStore } from '#/data/notifications/useNotificationStore'
import type { SystemNotifications } from './useSystemNotifications'

/** Puts what arrives on top of the list in view whenever more is unread. */
export function useNewNotifications(
  { list, reloadCategories }: SystemNotifications,
  active: boolean,
) {
  const unread = useNotificationStore((store) => store.unreadCount)
  const isCounted = useNotificationStore((store) => store.lastSyncedAt > 0)
  const lastUnread = useRef(Infinity)

  const addNew = useEffectEvent(() => {
    reloadCategories()
    list.catchUp()
  })

  const isLoading = list.loading && !list.items.length
  useEffect(() => {
    if (!active || !isCounted) return
    const hasRisen = unread > lastUnread.current
    lastUnread.current = unread
    if (hasRisen && !isLoading) addNew()
  }, [unread, isCounted, active, isLoading])
}
