import { useEffect, useState } from 'react'
import { isFullPage } from '#/core/http/apiResponse'
import { optimistic, unlessChanged, useIsSending, useSendingTest } from '#/core/requests/optimistic'
import { useTexts } from '#/core/language/texts'
import { useAnswer } from '#/core/requests/useAnswer'
import { useAskedAgain } from '#/core/requests/useAskedAgain'
import { useCurrentUserId } from '#/core/session/currentUser'
import { notificationApi, type NotificationItem } from '#/data/notifications/notificationApi'
import { useNotificationStore } from '#/data/notifications/useNotificationStore'
import { showFailure, toast } from '#/ui/feedback'
import { useKeptList } from '#/ui/lists/useKeptList'
import { ALL, withAllCategory, withFewerUnread } from './notificationCategories'

const PAGE_SIZE = 20

const MARK_ALL = 'read all notifications'
export const useIsMarkingAll = () => useIsSending(MARK_ALL)
const deletionOf = ({ id }: NotificationItem) => `delete notification ${id}`

/** Answers in flight and the poll move the count as well: it is only ever changed by a difference. */
function changeUnread(by: number) {
  const { unreadCount, setUnreadCount } = useNotificationStore.getState()
  setUnreadCount(unreadCount + by)
}

/** The notifications of one category, what is unread of each, and what can be done with them. */
export function useSystemNotifications(category: string, active: boolean) {
  const t = useTexts('personal.notificationList')
  const failed = useTexts('components.common')('operationFailed')
  const userId = useCurrentUserId()
  // Loads when it is first seen, and stays as it was behind another view.
  const [wasSeen, setWasSeen] = useState(active)
  if (active && !wasSeen) setWasSeen(true)
  const key = userId && wasSeen ? `${userId} ${category}` : null
  const type = category === ALL ? undefined : category
  // A category can cover several types: what it lists is counted under it, whatever its type.
  const countsFor = (item: NotificationItem) => [item.type, category]

  const list = useKeptList(
    ({ page, size }) => notificationApi.getNotifications({ page, size, type }),
    key,
    { size: PAGE_SIZE, hasMore: (answer) => isFullPage(answer, PAGE_SIZE) },
  )
  const counted = useAskedAgain(
    useAnswer(
      async () => {
        const answer = await unlessChanged(notificationApi.getNotificationCategories)
        return { ...answer, data: withAllCategory(answer.data) }
      },
      key,
      (before) => before,
    ),
  )
  useEffect(() => {
    if (key) void useNotificationStore.getState().refreshUnreadCount()
  }, [key])

  const categories = counted.data ?? withAllCategory(null)
  const unread = useNotificationStore((store) => store.unreadCount)
  const inCategory = categories.find((one) => one.type === category)?.unreadCount
  const unreadCount = inCategory ?? (type ? 0 : unread)

  const setRead = (isConcerned: (item: NotificationItem) => boolean, isRead: boolean) =>
    list.setItems((items) => items.map((one) => (isConcerned(one) ? { ...one, isRead } : one)))

  const read = async (item: NotificationItem) => {
    if (item.isRead) return
    const isIt = ({ id }: NotificationItem) => id === item.id
    const answer = await optimistic({
      key: `read notification ${item.id}`,
      apply: () => {
        setRead(isIt, true)
        changeUnread(-1)
      },
      send: () => notificationApi.markNotificationAsRead(item.id),
      undo: () => {
        setRead(isIt, false)
        changeUnread(1)
      },
    })
    if (answer.success) counted.setData((now) => withFewerUnread(now, countsFor(item), 1))
    else showFailure(answer, failed)
  }

  const remove = async (item: NotificationItem) => {
    const unreadInIt = item.isRead ? 0 : 1
    const answer = await optimistic({
      // While this is under way the row is hidden: a refusal finds it in its place.
      key: deletionOf(item),
      apply: () => changeUnread(-unreadInIt),
      send: async () => {
        const deleted = await notificationApi.deleteNotification(item.id)
        if (deleted.success) list.setItems((items) => items.filter(({ id }) => id !== item.id))
        return deleted
      },
      undo: () => changeUnread(unreadInIt),
    })
    if (answer.success) counted.setData((now) => withFewerUnread(now, countsFor(item), unreadInIt))
    else showFailure(answer, failed)
  }

  const markAllRead = async () => {
    if (!unreadCount && list.items.every(({ isRead }) => isRead)) return
    const listed = new Set(list.items.map(({ id }) => id))
    const answer = await optimistic({
      key: MARK_ALL,
      apply: () => {},
      send: () => notificationApi.markAllNotificationsAsRead(type),
      undo: () => {},
    })
    if (!answer.success) return showFailure(answer, failed)
    toast.success(t('allMarkedRead'))
    // By now another category may be listed, or more of this one.
    setRead((item) => !type || item.type === type || listed.has(item.id), true)
    if (type) changeUnread(-unreadCount)
    else useNotificationStore.getState().setUnreadCount(0)
    counted.setData((now) =>
      type
        ? withFewerUnread(now, [type], unreadCount)
        : now.map((one) => ({ ...one, unreadCount: 0 })),
    )
  }

  const isSending = useSendingTest()
  return {
    list,
    items: list.items.filter((item) => !isSending(deletionOf(item))),
    categories,
    reloadCategories: counted.reload,
    unreadCount,
    read,
    remove,
    markAllRead,
  }
}

export type SystemNotifications = ReturnType<typeof useSystemNotifications>
