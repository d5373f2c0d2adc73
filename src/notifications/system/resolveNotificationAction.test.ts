import { expect, test } from 'vitest'
import type { NotificationItem } from '#/data/notifications/notificationApi'
import { resolveNotificationAction } from './resolveNotificationAction'

const leadOf = (type: string, more: Partial<NotificationItem> = {}, backTo?: string) => {
  const item = { id: 1, type, message: '', isRead: false, createdAt: '', userID: 7, ...more }
  const action = resolveNotificationAction('en', item, { backTo })
  return action?.type === 'navigate' ? action.href : (action?.modal ?? null)
}

test.each([
  [{ targetID: '0' }, undefined, null],
  [{ targetID: 7, contentType: ' Image ' }, '', '&startId=7&mimeType=image%2Fjpeg'],
  [{ targetID: 7 }, undefined, '&startId=7&backTo=%2Fen%2Fnotifications'],
  [{ targetID: 7 }, '/en/a?b=c d', '&startId=7&backTo=%2Fen%2Fa%3Fb%3Dc+d'],
])('a like of %j, on the way back to %j', (more, backTo, rest) => {
  const viewer = '/en/media-viewer?focusComments=1&source=notification'
  expect(leadOf('like', more, backTo)).toBe(rest && viewer + rest)
})

test.each([
  [{ relatedUserID: 9, targetID: 5 }, 9],
  [{ relatedUserID: '7', data: '{"actorID":"0","fromUserId":8}' }, 8],
  [{ relatedUserID: 7, targetID: 5 }, 5],
  [{ relatedUserID: 7, targetID: 7 }, null],
])('the follower told of by %j is %j', (more, follower) => {
  expect(leadOf('follow', more)).toBe(follower && `/en/personal/user?uid=${follower}`)
})

test('what has no target is shown by itself', () => {
  expect(leadOf('group_invitation')).toBe('group-invitation')
  expect(leadOf('group_application')).toBeNull()
  const unknown = { targetID: 7, contentType: null as unknown as undefined }
  expect(leadOf('video_comment', unknown, '')).toContain('mimeType=video%2Fmp4')
  expect(leadOf('something_new', { targetID: 7 })).toBeNull()
})
