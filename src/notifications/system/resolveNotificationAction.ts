import { localePath } from '#/core/language/locale'
import { normalizeIdText } from '#/core/normalizeIdText'
import type { NotificationItem } from '#/data/notifications/notificationApi'
import {
  firstId,
  parseNotificationPayload,
  pickGroupApplicationId,
} from '#/data/notifications/notificationPayload'
import { buildPublicUserPath } from '#/navigation/paths/profilePaths'

export type NotificationAction =
  | { type: 'navigate'; href: string; replace?: true }
  | { type: 'modal'; modal: 'group-invitation' | 'daily-checkin' }

interface Options {
  /** Where the viewer leads back to. */
  backTo?: string
}

/** Where a notification leads; null for one that only has something to say. */
export function resolveNotificationAction(
  locale: string,
  notification: NotificationItem,
  { backTo = localePath(locale, '/notifications') }: Options = {},
): NotificationAction | null {
  const lead = (path: string | null): NotificationAction | null =>
    path === null ? null : { type: 'navigate', href: localePath(locale, path) }
  switch (notification.type) {
    case 'group_invitation':
      return { type: 'modal', modal: 'group-invitation' }
    case 'group_application': {
      const groupId = pickGroupApplicationId(notification)
      if (!groupId) return null
      const query = new URLSearchParams({ center: 'groups', groupId, settings: 'applications' })
      return {
        type: 'navigate',
        href: localePath(locale, `/notifications?${query}`),
        replace: true,
      }
    }
    case 'like':
    case 'favorite':
    case 'comment':
    case 'reply':
    case 'work_approved':
    case 'author_update':
      return lead(viewerPath(notification, backTo))
    case 'video_comment':
      return lead(
        viewerPath({ ...notification, contentType: notification.contentType ?? 'video' }, backTo),
      )
    case 'follow': {
      const follower = followerOf(notification)
      return follower === null
        ? null
        : { type: 'navigate', href: buildPublicUserPath(locale, follower) }
    }
    case 'ai_complete':
      return lead('/creation/tasks?tab=records')
    case 'recharge_success':
      return lead('/credits/history')
    case 'sign_in':
    case 'checkin_success':
      return { type: 'modal', modal: 'daily-checkin' }
    default:
      return null
  }
}

const MIME_TYPES: Partial<Record<string, string>> = { image: 'image/jpeg', video: 'video/mp4' }

function viewerPath({ targetID, contentType }: NotificationItem, backTo: string): string | null {
  const startId = firstId(targetID)
  if (!startId) return null
  const mimeType =
    MIME_TYPES[
      String(contentType ?? '')
        .trim()
        .toLowerCase()
    ]
  const query = new URLSearchParams({
    focusComments: '1',
    source: 'notification',
    startId,
    ...(mimeType && { mimeType }),
    ...(backTo && { backTo }),
  })
  return `/media-viewer?${query}`
}

/** Nobody follows themselves: an own id stands for something else. */
function followerOf({ relatedUserID, userID, targetID, data }: NotificationItem): string | null {
  const payload = parseNotificationPayload(data) ?? {}
  const own = normalizeIdText(userID)
  const others = [relatedUserID, payload.actorID, payload.fromUserId, targetID].filter(
    (id) => normalizeIdText(id) !== own,
  )
  return firstId(...others)
}
