import { beforeEach, expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, envelope, json, refusal } from '#/test/answer'
import { groupChatApi } from './groupChatApi'
import { mapGroupChatMessage } from './groupChatMessages'
import {
  mapIncomingGroupChatItem,
  readApplication,
  readGroup,
  readMember,
} from './groupChatReaders'
import { clearGroupChatMessagePages } from './messagePages'
import { pinOfficialGroupChats } from './pinOfficialGroupChats'

beforeEach(() => {
  useUserStore.getState().setAuth({ id: 42 }, 'token')
  clearGroupChatMessagePages()
})

const many = (count: number) =>
  Array.from({ length: count }, (_, n) => ({ id: n + 1, name: `G${n}` }))
const pageOf = (url: URL) => Number(url.searchParams.get('page'))

test('a group that is gone already has been left, and ended', async () => {
  for (const code of [404, 1000]) {
    const gone = () => json(refusal(code, 'Gone'), 404)
    answer({ 'DELETE /chat-groups/3': gone, 'DELETE /chat-groups/3/members/42': gone })
    expect((await groupChatApi.leaveGroupChat('3')).success).toBe(true)
    expect((await groupChatApi.dissolveGroupChat('3')).success).toBe(true)
  }
})

test.each<[string, object, object]>([
  ['the sender is me, whatever the id is written as', { senderId: 42 }, { isMine: true }],
  [
    'system data makes a system message, and that is never mine',
    { type: 'TEXT', senderId: '42', system_data: { actor_name: 'Mia' } },
    { type: 'system', isMine: false, systemData: { actorName: 'Mia' } },
  ],
  [
    'system data as JSON text',
    { type: 'System', content: '{"description":"Mia joined"}' },
    { type: 'system', systemData: { description: 'Mia joined' } },
  ],
  [
    'text that only looks like JSON',
    { type: 'system', content: '{Mia joined' },
    { type: 'system', content: '{Mia joined' },
  ],
  [
    'snake case',
    { group_id: 9, created_at: 'T', sender: { ID: 5, nickname: 'Bo', avatar: '/b.png' } },
    { groupId: '9', createdAt: 'T', sender: { id: '5', name: 'Bo', avatarUrl: '/b.png' } },
  ],
])('reads a message: %s', (_, wire, expected) => {
  expect(mapGroupChatMessage({ id: 1, ...wire }, 'g')).toMatchObject(expected)
})

test('reads groups, members and requests in the forms they come in', () => {
  expect(mapIncomingGroupChatItem({ name: 'No id' })).toBeNull()
  expect(mapIncomingGroupChatItem({ ID: 3, unread_count: '4', is_official: 1 })).toMatchObject({
    id: '3',
    name: '',
    unreadCount: 4,
    isOfficial: true,
    joinStatus: 'joined',
    membershipState: 'active',
  })
  expect(
    readGroup({ id: 3, join_mode: 'MANUAL', ownerId: '42', isJoined: '1', joinStatus: 'none' }),
  ).toMatchObject({ reviewMode: 'admin', currentUserRole: 'owner', joinStatus: 'joined' })
  expect(readGroup({ id: 3, role: 'ADMIN', canChangeName: false })).toMatchObject({
    currentUserRole: 'owner',
    nameChangedThisWeek: true,
  })
  expect(readMember({ id: 1, user: { id: 5, name: 'Bo' } })).toMatchObject([
    { id: '5', name: 'Bo' },
  ])
  expect(readApplication({ id: 1, user_id: 7 })).toMatchObject([{ userId: '7', name: '用户 7' }])
})

test('reads long lists to their end, and no further than twenty pages', async () => {
  let size = 100
  let isStuck = false
  const backend = answer({
    'GET /chat-groups': ({ url }: { url: URL }) =>
      many(size).map(({ id }) => ({ id: isStuck ? id : id + 1000 * pageOf(url) })),
  })
  expect((await groupChatApi.getMyGroupChats()).data).toHaveLength(2000)
  expect(backend).toHaveBeenCalledTimes(20)
  size = 99
  expect((await groupChatApi.getMyGroupChats()).data).toHaveLength(99)
  expect(backend).toHaveBeenCalledTimes(21)
  // Whatever page is asked for, the same one comes.
  size = 100
  isStuck = true
  expect((await groupChatApi.getMyGroupChats()).data).toHaveLength(100)
  expect(backend).toHaveBeenCalledTimes(23)
})

test('people whom every page holds again are asked for no further', async () => {
  const backend = answer({
    'GET /users/search': () => json(envelope([{ id: 1, username: 'mia' }], { has_next: true })),
  })
  const { data } = await groupChatApi.searchInviteCandidates('mia')
  expect(data?.map(({ name }) => name)).toEqual(['mia'])
  expect(backend).toHaveBeenCalledTimes(2)
})

test('a person who cannot be read does not end the search', async () => {
  answer({
    'GET /users/search': ({ url }: { url: URL }) =>
      pageOf(url) === 1 ? [{ username: 'gone' }, ...many(99)] : [{ id: 100 }],
  })
  expect((await groupChatApi.searchInviteCandidates('mia')).data).toHaveLength(100)
})

test.each([
  [404, 404, true, 1],
  [404, 1404, true, 1],
  [404, 1000, false, 0],
  [500, 500, false, 0],
])('a %i with code %i on the second page of the members', async (status, code, success, rows) => {
  answer({
    'GET /chat-groups/3/members': ({ url }: { url: URL }) =>
      pageOf(url) === 1
        ? json(envelope([{ id: 1 }, { id: 1 }], { has_next: true }))
        : json(refusal(code, 'No'), status),
  })
  const { data, ...answered } = await groupChatApi.getGroupChatMembers('3')
  expect([answered.success, data?.length]).toEqual([success, rows])
})

test('messages come oldest first, and each older page is the one after the last', async () => {
  const asked: number[] = []
  answer({
    'GET /chat-groups/3/messages': ({ url }: { url: URL }) => {
      asked.push(pageOf(url))
      return json(envelope(many(30).reverse(), { has_next: false }))
    },
  })
  const { data } = await groupChatApi.getGroupChatMessages('3')
  expect([data?.items[0]?.id, data?.hasMore]).toEqual(['1', true])
  await groupChatApi.getGroupChatMessages('3', { before: 'T' })
  await groupChatApi.getGroupChatMessages('3')
  await groupChatApi.getGroupChatMessages('3', { before: 'T' })
  expect(asked).toEqual([1, 2, 1, 3])
})

test.each([
  ['joins at once', 'auto', 200, 'joined'],
  ['asks the owner who wants to be asked', 'manual', 200, 'pending'],
  ['asks when the door turns out to be closed', 'auto', 403, 'pending'],
])('%s', async (_, joinMode, status, joinStatus) => {
  answer({
    'GET /chat-groups/3': { id: 3, name: 'Lanterns', joinMode },
    'POST /chat-groups/3/members': () =>
      status === 200 ? { id: 3, name: 'Lanterns' } : json(refusal(status, 'No'), status),
    'POST /chat-groups/3/applications': { id: 8, groupId: 3 },
  })
  expect((await groupChatApi.applyToJoinGroupChat('3')).data).toMatchObject({
    id: '3',
    name: 'Lanterns',
    joinStatus,
  })
})

test('invites in order until somebody cannot be, with ids too long for a number as text', async () => {
  const asked: unknown[] = []
  answer({
    'POST /chat-groups/3/invitations': ({ body }: { body: { inviteeId: unknown } }) => {
      asked.push(body.inviteeId)
      return asked.length < 4 ? { invitee: { username: 'bo' } } : json(refusal(409, 'Full'), 409)
    },
  })
  const ids = ['123', 'u-9', '12345678901234567890', '5', '6']
  const { success, data } = await groupChatApi.inviteGroupChatMembers('3', ids)
  expect(asked).toEqual([123, 'u-9', '12345678901234567890', 5])
  expect([success, data?.map(({ id }) => id)]).toEqual([false, ids.slice(0, 3)])
})

test('sends only what is to change, and nothing without need', async () => {
  const backend = answer({
    'PATCH /chat-groups/3': ({ body }: { body: object }) => ({ id: 3, ...body }),
  })
  await groupChatApi.updateGroupChat('3', {
    name: ' Lanterns ',
    avatarUrl: '',
    reviewMode: 'admin',
  })
  expect(backend.mock.calls[0]?.[1]?.body).toBe(
    '{"name":"Lanterns","avatar":"","joinMode":"manual"}',
  )
  expect((await groupChatApi.searchGroupChats({ keyword: '  ' })).data).toEqual([])
  useUserStore.getState().clearAuth()
  expect((await groupChatApi.leaveGroupChat('3')).error?.code).toBe(401)
  expect(backend).toHaveBeenCalledOnce()
})

test('official groups come first', () => {
  const groups = ['A', 'B!', 'C', 'D!'].map((id) => ({
    id,
    name: '',
    isOfficial: id.endsWith('!'),
  }))
  expect(pinOfficialGroupChats(groups).map(({ id }) => id)).toEqual(['B!', 'D!', 'A', 'C'])
})
