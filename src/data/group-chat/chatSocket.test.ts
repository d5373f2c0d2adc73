import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, json, refusal } from '#/test/answer'
import { FakeSocket } from '#/test/FakeSocket'
import { closeChatSocket, openChatSocket } from './chatSocket'
import { countUnread, loadGroup } from './openRoom'
import { useGroupChatStore } from './useGroupChatStore'

const store = useGroupChatStore.getState
const line = () => FakeSocket.all[FakeSocket.all.length - 1]!
const settle = () => vi.advanceTimersByTimeAsync(0)
const counters = () => [store().incomingSeq, store().listUpsertSeq, store().listRefreshSeq]
const said = (id: number, more = {}) => ({
  id,
  groupId: 3,
  content: `m${id}`,
  senderId: 9,
  ...more,
})
const joined = { type: 'system', systemData: { action: 'join', description: 'Mia joined' } }

let backend: ReturnType<typeof answer>
const asked = (path: string) =>
  backend.mock.calls.filter(([url, init]) => `${init?.method} ${String(url)}`.includes(path)).length

beforeEach(async () => {
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', FakeSocket)
  FakeSocket.all = []
  backend = answer({
    'GET /chat-groups': [
      { id: 3, unreadCount: 2 },
      { id: 4, unreadCount: 5 },
    ],
    'GET /chat-groups/3': { id: 3, name: 'Lanterns', membershipState: 'removed' },
    'GET /chat-groups/3/messages': [said(8, { createdAt: '8' }), said(7, { createdAt: '7' })],
    'POST /chat-groups/3/messages/read': null,
  })
  useUserStore.getState().setAuth({ id: 42 }, 'T')
  store().clear()
  openChatSocket('T')
  await settle()
  return () => {
    closeChatSocket()
    vi.unstubAllGlobals()
  }
})

const comesBackAfter = async (wait: number) => {
  const before = FakeSocket.all.length
  line().close()
  await vi.advanceTimersByTimeAsync(wait - 1)
  expect(FakeSocket.all).toHaveLength(before)
  await vi.advanceTimersByTimeAsync(1)
  expect(FakeSocket.all).toHaveLength(before + 1)
}

test('comes back after every end, later each time, and at once when there is hope', async () => {
  expect(line().url).toMatch(/^ws:.*\/api\/chat-groups\/ws\?token=T$/)
  for (const wait of [1000, 2000, 4000, 8000, 16_000, 30_000, 30_000]) await comesBackAfter(wait)
  line().close()
  window.dispatchEvent(new Event('online'))
  await settle()
  line().open()
  const count = FakeSocket.all.length
  window.dispatchEvent(new Event('online'))
  await vi.advanceTimersByTimeAsync(60_000)
  expect(FakeSocket.all).toHaveLength(count)
})

test('waits longer also for lines that open and close at once, until one holds', async () => {
  for (const wait of [1000, 2000, 4000]) {
    line().open()
    await comesBackAfter(wait)
  }
  line().open()
  await vi.advanceTimersByTimeAsync(20_000)
  await comesBackAfter(1000)
})

test('trusts no line that a phone has slept over', async () => {
  line().open()
  const turn = async (hidden: boolean, after: number) => {
    vi.spyOn(document, 'hidden', 'get').mockReturnValue(hidden)
    document.dispatchEvent(new Event('visibilitychange'))
    await vi.advanceTimersByTimeAsync(after)
  }
  await turn(true, 5000)
  await turn(false, 0)
  expect(FakeSocket.all).toHaveLength(1)
  // Another tab may have been read meanwhile.
  expect([store().unreadCount, store().listRefreshSeq]).toEqual([7, 1])
  await turn(true, 3_600_000)
  await turn(false, 0)
  expect(FakeSocket.all.map(({ readyState }) => readyState)).toEqual([3, 0])
  vi.restoreAllMocks()
})

test.each<[string, unknown, number[]]>([
  ['a sign of life', ' PONG ', [0, 0, 0]],
  ['a sign of life with content', { type: 'heartbeat', data: said(1) }, [0, 0, 0]],
  ['no JSON', '{"type":', [0, 0, 0]],
  ['a message', { type: 'message', data: said(1) }, [1, 0, 0]],
  ['one message twice', [said(1), { payload: { items: [said(1), said(2)] } }], [2, 0, 0]],
  ['JSON text in JSON', { type: 'message', data: JSON.stringify(said(1)) }, [1, 0, 0]],
  ['JSON text of JSON text', JSON.stringify(JSON.stringify(said(1))), [1, 0, 0]],
  ['who was removed', { type: 'kicked', data: { groupId: 3 } }, [0, 0, 1]],
  [
    'who left, told twice',
    { type: 'member_left', data: said(1, { type: 'system', systemData: { action: 'leave' } }) },
    [1, 0, 1],
  ],
  ['who came in', { type: 'message', data: said(1, joined) }, [1, 1, 0]],
  [
    'a new group',
    { type: 'added_to_group', data: { id: 3, name: 'L', memberCount: 2 } },
    [0, 1, 0],
  ],
  [
    'two new groups',
    {
      event: 'group.joined',
      items: [
        { id: 3, name: 'L', avatar: '/a' },
        { id: 4, name: 'M', avatar: '/b' },
      ],
    },
    [0, 2, 0],
  ],
  ['the number of a new group', { event: 'group.member-joined', data: { groupId: 3 } }, [0, 1, 0]],
  [
    'the number of a group that is gone',
    { event: 'member_joined', data: { groupId: 4 } },
    [0, 0, 1],
  ],
  [
    'a changed group',
    { type: 'group_update', data: { id: 3, name: 'L', avatar: '/a' } },
    [0, 0, 1],
  ],
])('hears %s', async (_, frame, expected) => {
  line().open()
  line().hear(frame)
  await settle()
  expect(counters()).toEqual(expected)
})

test('what is said on screen is read at once, and much of it together', async () => {
  line().open()
  await settle()
  store().setViewingGroupId('3')
  const marks = () => asked('POST /api/chat-groups/3/messages/read')
  line().hear({ type: 'message', data: said(1, { createdAt: '1' }) })
  await settle()
  expect(marks()).toBe(1)
  line().hear({ type: 'message', data: said(2, { createdAt: '2', senderId: 42 }) })
  await settle()
  expect(marks()).toBe(1)
  for (let id = 3; id < 50; id++) line().hear(said(id, { createdAt: String(id / 100 + 3) }))
  await settle()
  expect(marks()).toBe(3)
  const [, last] = backend.mock.lastCall!
  expect(last?.body).toBe('{"messageId":"49"}')
  expect(store().unreadCount).toBe(0)
})

test('after a tunnel room, list and count hear what they missed', async () => {
  store().mergeLatestMessages('3', [], false)
  line().open()
  await settle()
  store().setViewingGroupId('3')
  line().close()
  await vi.advanceTimersByTimeAsync(1000)
  line().open()
  await settle()
  expect(store().rooms['3']?.messages.map(({ id }) => id)).toEqual(['7', '8'])
  expect(store().rooms['3']?.group?.membershipState).toBe('removed')
  expect([store().unreadCount, store().listRefreshSeq]).toEqual([5, 1])
})

test.each(['/chat-groups', '/chat-groups/3', '/chat-groups/3/messages'])(
  'hears what it missed also where %s fails once',
  async (path) => {
    const given = backend.getMockImplementation()!
    line().open()
    await settle()
    store().setViewingGroupId('3')
    line().close()
    let fails = true
    backend.mockImplementation((input, init) => {
      const isMeant = new URL(String(input), 'http://l').pathname === `/api${path}`
      if (!fails || !isMeant) return given(input, init)
      fails = false
      return Promise.resolve(json(refusal(503, 'Busy'), 503))
    })
    await vi.advanceTimersByTimeAsync(1000)
    line().open()
    await vi.advanceTimersByTimeAsync(1000)
    expect(store().rooms['3']).toMatchObject({
      messages: [{ id: '7' }, { id: '8' }],
      group: { membershipState: 'removed' },
    })
    expect(store().unreadCount).toBe(5)
  },
)

test('whoever is let in again reads on, also what was said without them', async () => {
  line().open()
  store().mergeLatestMessages('3', [], false)
  store().setViewingGroupId('3')
  await loadGroup('3')
  expect(store().rooms['3']?.group?.membershipState).toBe('removed')
  line().hear({ type: 'message', data: said(9, { ...joined, createdAt: '9' }) })
  await settle()
  const { group, messages, lastBeforeGap } = store().rooms['3']!
  expect(group).toMatchObject({ name: 'Lanterns', membershipState: 'active' })
  expect([messages.map(({ id }) => id), lastBeforeGap]).toEqual([['7', '8', '9'], undefined])
})

test('where no line comes through, each further try brings what was said', async () => {
  store().setViewingGroupId('3')
  line().close()
  expect(asked('/messages?')).toBe(0)
  for (const [wait, tries] of [
    [1000, 1],
    [2000, 2],
  ] as const) {
    await vi.advanceTimersByTimeAsync(wait)
    line().close()
    await settle()
    expect(asked('/messages?')).toBe(tries)
  }
  expect(store().rooms['3']?.messages.map(({ id }) => id)).toEqual(['7', '8'])
})

test('what is said while the unread are being counted is counted, too', async () => {
  let give = (_: unknown) => {}
  const rows = new Promise((resolve) => (give = resolve))
  backend = answer({ 'GET /chat-groups': () => rows })
  const counting = countUnread()
  await settle()
  for (const second of [1, 2, 3]) {
    line().hear(said(second, { groupId: 4, createdAt: `2026-01-01T10:00:0${second}Z` }))
  }
  // The server knew of the first two.
  give([{ id: 4, unreadCount: 2, lastMessageAt: '2026-01-01T10:00:02Z' }])
  await counting
  expect(store().unreadCount).toBe(3)
})

test('nothing that arrives after a sign-out is kept', async () => {
  line().open()
  const old = line()
  const hear = old.onmessage
  old.hear({ event: 'member_joined', data: { groupId: 3 } })
  closeChatSocket()
  useUserStore.getState().clearAuth()
  store().clear()
  hear?.({ data: JSON.stringify(said(1)) })
  await vi.advanceTimersByTimeAsync(60_000)
  expect(counters()).toEqual([0, 0, 0])
  expect(FakeSocket.all).toHaveLength(1)
})

test('a list that cannot be read leaves the count alone', async () => {
  store().setUnreadCount(3)
  line().open()
  backend.mockImplementation(() => Promise.resolve(json(refusal(500, 'No'), 500)))
  line().close()
  await vi.advanceTimersByTimeAsync(1000)
  line().open()
  await settle()
  expect(store().unreadCount).toBe(3)
})
