import { useEffect, useEffectEvent, useLayoutEffect, useRef, type RefObject } from 'react'
import { notificationApi } from '#/data/notifications/notificationApi'
import { useNotificationStore } from '#/data/notifications/useNotificationStore'
import { ALL } from './notificationCategories'
import { PAGE_SIZE, type SystemNotifications } from './useSystemNotifications'

/** Scrolled no further than this, people see what is new come in at the top. */
const AT_TOP_PX = 30

/** How many were unread when a list was last in view. */
let unreadAsLeft = Infinity

/** Puts what arrives on top of the list in view whenever more is unread; the rows being read stay put. */
export function useNewNotifications(
  { key, list, reloadCategories }: SystemNotifications,
  category: string,
  active: boolean,
  scroller: RefObject<HTMLElement | null>,
) {
  const unread = useNotificationStore((store) => store.unreadCount)
  const isCounted = useNotificationStore((store) => store.lastSyncedAt > 0)
  // Who steps back to a list gets what has arrived meanwhile; a new one has it.
  const lastUnread = useRef(list.keptAt ? unreadAsLeft : Infinity)
  const currentKey = useRef(key)
  /** Where the list was before the new rows. */
  const before = useRef<{ top: number; height: number }>(null)

  useLayoutEffect(() => {
    currentKey.current = key
  }, [key])
  useLayoutEffect(() => {
    const element = scroller.current
    if (!element || !before.current) return
    const { top, height } = before.current
    before.current = null
    element.scrollTop = top + element.scrollHeight - height
  }, [list.items, scroller])

  const addNew = useEffectEvent(async () => {
    const answer = await notificationApi.getNotifications({
      size: PAGE_SIZE,
      type: category === ALL ? undefined : category,
    })
    if (!answer.data?.length || currentKey.current !== key) return
    reloadCategories()
    const rows = answer.data
    let hasGap = false
    list.setItems((items) => {
      const known = new Set(items.map(({ id }) => id))
      // Only what stands above them is new: further down, others may not have been asked for yet.
      const newCount = rows.findIndex(({ id }) => known.has(id))
      hasGap = newCount < 0
      if (newCount <= 0) return items
      const { scrollTop: top = 0, scrollHeight: height = 0 } = scroller.current ?? {}
      if (top > AT_TOP_PX) before.current = { top, height }
      return [...rows.slice(0, newCount), ...items]
    })
    // More than a page is new: there may be others between these and the list.
    if (hasGap) void list.refresh()
  })

  const isLoading = list.loading && !list.items.length
  useEffect(() => {
    if (!active || !isCounted) return
    const hasRisen = unread > lastUnread.current
    lastUnread.current = unreadAsLeft = unread
    if (hasRisen && !isLoading) void addNew()
  }, [unread, isCounted, active, isLoading])
}
