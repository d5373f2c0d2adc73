/*
 * Drives the group list against faked routes and through the group chat store, as the chat line
 * would: messages and groups are put into the store, the list hears them through its subscription,
 * and the tests compare its rows and the store's unread sum. The list is opened before its load
 * begins, so what arrives during a reading is heard too. A test starts signed in, with a cleared
 * store and a new list, and the list is closed afterwards, as it would otherwise go on hearing the
 * shared store.
 */
import { waitFor } from '@testing-library/react'
import { beforeEach, expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { groupsIn } from '#/data/group-chat/chatFrames'
import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { answer, json, refusal } from '#/test/answer'
import { createGroupList } from './groupList'

const chats = useGroupChatStore.getState
const at = (minute: number) => `2026-01-01T10:${String(minute).padStart(2, '0')}:00Z`
/**
 * The id is a number here, while the rows of the list carry it as a string: that is why the tests
 * look for '1'.
 */
const row = (id: number, unreadCount = 0, minute = 0) => ({
  id,
  name: `G${id}`,
  unreadCount,
  lastMessageAt: at(minute),
})
/**
 * The id is built from group and minute, so the same pair said twice is the same message.
 */
const say = (groupId: number, minute: number) =>
  chats().applyIncomingMessage({
    id: `m${groupId}-${minute}`,
    groupId: String(groupId),
    type: 'text',
    content: `at ${minute}`,
    createdAt: at(minute),
    isMine: false,
  })

let list: ReturnType<typeof createGroupList>
let close = () => {}
const shown = () =>
  list.store.getState().mine.map(({ id, unreadCount = 0 }) => `${id}: ${unreadCount}`)

/** Signs in, with answers that a test can hold back and change. */
function open(routes: Parameters<typeof answer>[0]) {
  // The routes of a test are spread last and so win over the empty recommendations.
  const backend = answer({ 'GET /chat-groups/recommendations': [], ...routes })
  close = list.open()
  return {
    loaded: list.load(),
    // Compares the whole path, since /api/chat-groups is also how the path of the recommendations
    // begins.
    asked: (path: string) =>
      backend.mock.calls.filter(([url]) => new URL(String(url), 'http://l').pathname === path)
        .length,
  }
}

beforeEach(() => {
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  chats().clear()
  list = createGroupList()
  // Vitest runs the returned function after the test; `close` is looked up only then, when open()
  // has replaced the empty one.
  return () => close()
})

test('every message and every group of one moment reaches the list and the bell', async () => {
  const { loaded } = open({ 'GET /chat-groups': [row(1, 2), row(2), row(3)] })
  await loaded
  expect(chats().unreadCount).toBe(2)
  list.select('3')
  // Group 2 says m2-5 twice, which counts once; with minute 6 it has 2. Group 1 goes from 2 to 3,
  // and group 3 stays at 0 because it is selected: 2 + 3 = 5.
  for (const id of [2, 3, 1, 2]) say(id, 5)
  say(2, 6)
  chats().upsertMyGroup({ id: '8', name: 'Lanterns' })
  chats().upsertMyGroup({ id: '9', name: 'Bridges' })
  expect(shown()).toEqual(['9: 0', '8: 0', '2: 2', '1: 3', '3: 0'])
  expect(chats().unreadCount).toBe(5)
})

test('a pushed group keeps what the news leave out', async () => {
  const known = { ...row(1, 2, 5), lastMessage: 'Hi', avatar: '/a.webp', isOfficial: true }
  const { loaded } = open({ 'GET /chat-groups': [row(2), known] })
  await loaded
  const before = list.store.getState().mine.find(({ id }) => id === '1')
  const frame = { type: 'member_joined', data: { id: 1, name: 'Lanterns', memberCount: 3 } }
  groupsIn(frame).forEach(chats().upsertMyGroup)
  expect(list.store.getState().mine[0]).toEqual({ ...before, name: 'Lanterns' })
  // Zero is told, not empty: withGroup keeps it, so the 2 unread messages go. The frame before had
  // no count and left them.
  groupsIn({ data: { ...frame.data, unreadCount: 0 } }).forEach(chats().upsertMyGroup)
  expect(shown()).toEqual(['1: 0', '2: 0'])
})

test('what comes while the groups are being read is neither lost nor counted twice', async () => {
  let give = (_: unknown) => {}
  const { loaded } = open({ 'GET /chat-groups': () => new Promise((resolve) => (give = resolve)) })
  await waitFor(() => expect(list.store.getState().loading).toBe(true))
  // The answer below has group 1 at minute 5 with this message counted, but group 2 at minute 4,
  // so only the second message is added again. Group 3 is missing there and is put back on top.
  say(1, 5)
  say(2, 5)
  chats().upsertMyGroup({ id: '3', name: 'Lanterns' })
  // The server already knew of the first message only.
  give([row(1, 1, 5), row(2, 0, 4)])
  await loaded
  expect(shown()).toEqual(['3: 0', '2: 1', '1: 1'])
  expect(chats().unreadCount).toBe(2)
})

test('a message from a group that is not listed reads the list once', async () => {
  let rows = [row(1)]
  const { loaded, asked } = open({ 'GET /chat-groups': () => rows })
  await loaded
  rows = [row(2, 3, 7), row(1)]
  // The first message starts a reading and the other two fall into it, so one request serves all
  // three. Its answer is as new as minute 7, and none of them is added to its 3.
  for (const minute of [5, 6, 7]) say(2, minute)
  expect(chats().unreadCount).toBe(3)
  await waitFor(() => expect(shown()).toEqual(['2: 3', '1: 0']))
  expect(asked('/api/chat-groups')).toBe(2)
  expect(chats().unreadCount).toBe(3)
})

test('sixty messages at once all count, whatever the list that they ask for knows of them', async () => {
  let rows = [row(1)]
  const { loaded, asked } = open({ 'GET /chat-groups': () => rows })
  await loaded
  rows = [row(1), { ...row(2), lastMessageAt: '' }]
  // Even minutes go to group 2, odd ones to group 3, 30 each. Group 2 is answered without a count,
  // so its 30 come from the messages held back; those of group 3 have no row but stay in the sum.
  for (let minute = 0; minute < 60; minute++) say(2 + (minute % 2), minute)
  await waitFor(() => expect(shown()).toEqual(['2: 30', '1: 0']))
  // Recommendations follow only when the own groups are settled. By their second request the own
  // groups were read three times: at the start, for the first message, and once more for group 3.
  await waitFor(() => expect(asked('/api/chat-groups/recommendations')).toBeGreaterThan(1))
  expect(chats().unreadCount).toBe(60)
  // The third group is in no list: that is no reason to ask on and on.
  expect(asked('/api/chat-groups')).toBeLessThan(4)
})

test('a refused "all read" gives back the counts and nothing else', async () => {
  let refuse: (() => void) | undefined
  const { loaded } = open({
    'GET /chat-groups': [row(1, 2), row(2)],
    'POST /chat-groups/read-all': () =>
      new Promise((resolve) => (refuse = () => resolve(json(refusal(503, 'Busy'), 503)))),
  })
  await loaded
  const marked = list.markAllRead()
  expect([shown(), chats().unreadCount]).toEqual([['1: 0', '2: 0'], 0])
  // The undo adds the old counts to the present ones: group 1 gets 0 + 2, group 2 keeps this 1 and
  // its place at the top.
  say(2, 5)
  // Until the request is out, `refuse` is undefined and the call throws, so waitFor tries again.
  await waitFor(() => refuse!())
  expect((await marked)?.error?.message).toBe('Busy')
  expect([shown(), chats().unreadCount]).toEqual([['2: 1', '1: 2'], 3])
})

// Six is the last size with recommendations; with seven they are not even requested. The length of
// `ids` doubles as the expected number of requests.
test.each([
  [6, ['9']],
  [7, []],
])('with %i groups the recommendations are %j', async (count, ids) => {
  const groups = Array.from({ length: count }, (_, n) => row(n + 1))
  const { loaded, asked } = open({
    'GET /chat-groups': groups,
    'GET /chat-groups/recommendations': [{ id: 9 }],
  })
  await loaded
  expect(list.store.getState().recommended.map(({ id }) => id)).toEqual(ids)
  expect(asked('/api/chat-groups/recommendations')).toBe(ids.length)
})

test('a first load that fails says why; later ones leave what is shown, and try again', async () => {
  let fails = true
  let rows = [row(1)]
  const { loaded } = open({
    'GET /chat-groups': () => (fails ? json(refusal(503, 'Busy'), 503) : rows),
  })
  await loaded
  expect(list.store.getState()).toMatchObject({ error: { message: 'Busy' }, listLoaded: false })
  fails = false
  // No list has come yet, so even a refresh counts as a first load and clears the error.
  await list.refresh()
  expect(list.store.getState()).toMatchObject({ error: null, listLoaded: true })
  fails = true
  await list.refresh()
  expect(shown()).toEqual(['1: 0'])
  // Nothing calls the list from here on: the timer set by the failed refresh brings group 2.
  fails = false
  rows = [row(2)]
  await waitFor(() => expect(shown()).toEqual(['2: 0']))
})

test('what was asked for by whoever has signed out is dropped', async () => {
  const { loaded } = open({ 'GET /chat-groups': [row(1, 4)] })
  // Closing aborts the reading under way, so load stops at its signal check and the 4 unread
  // messages reach neither rows nor sum.
  close()
  await loaded
  expect(shown()).toEqual([])
  expect(chats().unreadCount).toBe(0)
})
