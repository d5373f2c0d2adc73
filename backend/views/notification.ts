/*
 * Shapes a notification for the client: ids get the client's spelling, and a group avatar in data
 * becomes absolute.
 */
import type { Call } from '../context'
import { iso } from '../envelope'
import { absolute } from '../media'
import type { Notification } from '../records'
import { textOf } from '../request'

export function notificationView(c: Call, notification: Notification) {
  // What is not taken out here goes out unchanged through news.
  const { userId, relatedUserId, targetId, createdAt, data, ...news } = notification
  const avatar = textOf(data?.groupAvatar)
  return {
    ...news,
    userID: userId,
    relatedUserID: relatedUserId,
    targetID: targetId,
    createdAt: iso(createdAt),
    data: data && { ...data, ...(avatar && { groupAvatar: absolute(c, avatar) }) },
  }
}
