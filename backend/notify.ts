/*
 * Stores an unread notification stamped by the records' clock and returns it, or returns nothing
 * when `relatedUserId` is the receiver; news without one goes through.
 */
import type { Notification, Records } from './records'

/** Nobody is told about what they did themselves. */
export function notify(
  records: Records,
  userId: string,
  news: Omit<Notification, 'id' | 'userId' | 'isRead' | 'createdAt'>,
) {
  if (news.relatedUserId === userId) return
  const id = records.newId()
  const notification: Notification = {
    id,
    userId,
    isRead: false,
    createdAt: records.clock.now(),
    ...news,
  }
  records.notifications.set(id, notification)
  return notification
}
