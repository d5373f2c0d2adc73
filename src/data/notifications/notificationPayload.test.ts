/*
 * Checks how a notification's payload is read from a record or text, and which group and
 * invitation ids are picked from it.
 */
import { expect, test } from 'vitest'
import {
  parseNotificationPayload,
  pickGroupApplicationId,
  pickGroupInvitationIds,
} from './notificationPayload'

const about = (data: unknown, targetID?: number) => ({
  id: 1,
  type: 'group_invitation',
  message: '',
  isRead: false,
  createdAt: '',
  data,
  targetID,
})

// Text that is not JSON comes back as `raw`, but valid JSON that is no object, such as 42, gives
// null.
test.each([
  ['{"a":1}', { a: 1 }],
  [' abc ', { raw: 'abc' }],
  ['42', null],
  ['null', null],
  ['  ', null],
  [0, null],
])('the payload %j reads as %j', (value, expected) => {
  expect(parseNotificationPayload(value)).toEqual(expected)
})

// The long id is beyond what a number holds exactly, so its digits must survive the parsing. An
// `id` equal to the group's names no invitation.
test.each([
  [{ group_id: '0', chatGroupId: 'g7', inviteId: 5 }, undefined, ['g7', '5']],
  ['{"invitation":{"id":5,"groupId":9}}', undefined, ['9', '5']],
  ['{"id":5,"groupId":1900000000000000001}', undefined, ['1900000000000000001', '5']],
  [{ id: 5 }, 9, ['9', '5']],
  [{ id: 'g7', groupId: 'g7' }, undefined, null],
  [null, 9, null],
])('the invitation of %j', (data, targetID, expected) => {
  const ids = pickGroupInvitationIds(about(data, targetID))
  expect(ids && [ids.groupId, ids.invitationId]).toEqual(expected)
})

test('a request to join names its group, or is about it', () => {
  expect(pickGroupApplicationId(about({ groupID: 12 }))).toBe('12')
  expect(pickGroupApplicationId(about('nothing', 13))).toBe('13')
  expect(pickGroupApplicationId(about({ groupId: 0 }))).toBeNull()
})
