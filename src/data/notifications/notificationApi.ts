import { api } from '#/core/addresses/apiPath'
import { getAs } from '#/core/http/getAs'
import { del, put } from '#/core/http/http'
import type { LocaleMap } from '#/core/language/pickLocalizedText'
import { listReader, readLocaleMap, recordReader } from '#/core/readRecord'

export interface NotificationItem {
  id: number | string
  type: string
  title?: string
  message: string
  isRead: boolean
  createdAt: string
  /** What the notification is about: a post, a group, a person. */
  targetID?: number | string
  /** "image" or "video" where it is about a post. */
  contentType?: string
  userID?: number | string
  /** Who caused it. */
  relatedUserID?: number | string
  /** An object or its JSON text; each type has its own. */
  data?: unknown
}

export interface NotificationCategory {
  /** "all" stands for every type. */
  type: string
  name: LocaleMap
  unreadCount?: number
}

const readNotifications = listReader(
  recordReader<NotificationItem>({
    texts: ['type', 'title', 'message', 'createdAt', 'contentType'],
  }),
)
const readCategory = recordReader<NotificationCategory>({
  texts: ['type'],
  counts: ['unreadCount'],
  others: { name: readLocaleMap },
})
/** One without a type has no notifications. */
const readCategories = (value: unknown) =>
  listReader(readCategory)(value)?.filter(({ type }) => type)
const readUnread = recordReader<{ unreadCount?: number }>({ counts: ['unreadCount'] })

interface NotificationQuery {
  page?: number
  size?: number
  type?: string
  is_read?: boolean
}

/** The system notifications of the signed-in user. */
export const notificationApi = {
  getNotifications: ({ page = 1, size = 20, type, is_read }: NotificationQuery = {}) =>
    getAs(readNotifications, '/notifications', {
      page: Math.max(1, page),
      size: Math.min(100, Math.max(1, size)),
      type: type || undefined,
      is_read,
    }),

  getNotificationCategories: () => getAs(readCategories, '/notifications/categories'),

  getUnreadNotificationCount: () => getAs(readUnread, '/notifications/unread-count'),

  markNotificationAsRead: (id: number | string) => put(api`/notifications/${id}/read`),

  /** Those of one type, or all. */
  markAllNotificationsAsRead: (type?: string) =>
    put('/notifications/read-all', {}, { params: { type: type || undefined } }),

  deleteNotification: (id: number | string) => del(api`/notifications/${id}`),
}
