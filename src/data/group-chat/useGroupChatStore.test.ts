/*
 * Plays sends, live messages and freshly read pages into the real group chat store in different
 * orders and compares the ids and states that the room then shows. Small builders derive id, text
 * and time from one short string, so the expected order can be read off the numbers. The stores
 * outlive a test, so each one begins by signing in user 7 and calling clear. The remaining tests
 * check the counters, which rooms are kept, and that a new user finds none of the old rooms.
 */
import { beforeEach, expect, test } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import type { GroupChatMessage } from './groupChatTypes'
import { loadedPageOf, restoreGroupChatMessagePage } from './messagePages'
import { useGroupChatStore } from './useGroupChatStore'

const store = useGroupChatStore.getState

/** "m7" was written at 7 and says "m7"; a text of its own follows a colon. */
const message = (given: string, more: Partial<GroupChatMessage> = {}): GroupChatMessage => {
  const [id = '', content = id] = given.split(':')
  // The first digits of the id become milliseconds: m5 gives 005 and m50 gives 050. An id without
  // digits gives 000, which is still a valid time unless `more` replaces it.
  const at = (id.match(/\d+/)?.[0] ?? '').padStart(3, '0')
  const createdAt = `2026-01-01T00:00:00.${at}Z`
  return { id, groupId: 'g', type: 'text', content, createdAt, isMine: false, ...more }
}
const page = (...ids: string[]) => ids.map((id) => message(id))
/**
 * Confirmed, as it has no sendStatus. With a clientId it is the answer to that send; the line
 * brings the same message without one.
 */
const mine = (given: string, clientId?: string) => message(given, { isMine: true, clientId })
/**
 * The id doubles as the clientId, so mine('m5:hi', 'L1') can later answer local('L1:hi').
 */
const local = (given: string, sendStatus: 'pending' | 'failed' = 'pending') =>
  message(given, { isMine: true, clientId: given.split(':')[0], sendStatus })

const room = () => store().rooms.g
const shown = () =>
  room()?.messages.map(({ id, sendStatus }) => id + (sendStatus ? ` ${sendStatus}` : ''))

beforeEach(() => {
  // Signing in comes before clear, which records whoever is signed in at that moment as the owner
  // of the rooms.
  useUserStore.getState().setAuth({ id: 7 }, 'token')
  store().clear()
})

test('puts what comes late where it belongs, and what is being sent last', () => {
  store().mergeLatestMessages('g', page('m1', 'm2'), false)
  store().upsertMessage('g', local('L4'))
  // m3 comes late and twice, yet must show once, between m2 and m5. L4 was written before m5 and
  // still stays last, as it is only being sent.
  for (const id of ['m8', 'm3', 'm5', 'm3']) store().applyIncomingMessage(message(id))
  expect(shown()).toEqual(['m1', 'm2', 'm3', 'm5', 'm8', 'L4 pending'])

  // m3 was taken back; m8 came after the page was asked for.
  store().mergeLatestMessages('g', page('m2', 'm5', 'm6'), false)
  expect(shown()).toEqual(['m1', 'm2', 'm5', 'm6', 'm8', 'L4 pending'])
})

test('times written in another way count as the same, and what has none stays where it came', () => {
  store().mergeLatestMessages('g', page('m1', 'm2'), false)
  // This is the same instant as 00:00:00.005Z. Compared as text it would sort behind m6.
  store().applyIncomingMessage(message('m5', { createdAt: '2026-01-01T08:00:00.005+08:00' }))
  for (const id of ['m4', 'm6']) store().applyIncomingMessage(message(id))
  store().applyIncomingMessage(message('new', { createdAt: '' }))
  const all = ['m1', 'm2', 'm4', 'm5', 'm6', 'new']
  expect(shown()).toEqual(all)

  // Asked for before the last one was said.
  store().mergeLatestMessages('g', page('m4', 'm5', 'm6'), false)
  expect(shown()).toEqual(all)
})

test('a page that does not meet what is stored starts the room anew', () => {
  store().mergeLatestMessages('g', page('m1', 'm2'), true)
  store().prependOlderMessages('g', page('m0'), false)
  // The page number kept outside the store is set to 2, like the room's own loadedPage after the
  // older page, so that both can be seen falling back to 1.
  restoreGroupChatMessagePage('g', 2)
  store().upsertMessage('g', local('L3'))
  // The gap begins after m2, the newest confirmed message; L3 does not count.
  store().markGap()
  // The line is back and brings a message before the page arrives: there is still a hole before it.
  store().applyIncomingMessage(message('m50'))
  // The page reaches back to m49 and more lie before it, so nothing joins it to m2. That m50 is in
  // both proves nothing, as it came after the gap. The old messages go and the unsent L3 stays.
  store().mergeLatestMessages('g', page('m49', 'm50'), true)
  expect(shown()).toEqual(['m49', 'm50', 'L3 pending'])
  expect(room()).toMatchObject({ hasMore: true, loadedPage: 1 })
  expect(loadedPageOf('g')).toBe(1)

  store().markGap()
  // Now the page holds m50, the last message before the gap, so both stretches meet and m49 is
  // kept.
  store().mergeLatestMessages('g', page('m50', 'm51'), true)
  expect(shown()).toEqual(['m49', 'm50', 'm51', 'L3 pending'])
})

// Each case starts with L1 and L2 pending with the same text. A message from the line names no
// send, so its text has to link it to one, and a later answer can show that it belonged to the
// other.
test.each<[string, () => void, string[]]>([
  [
    'answer first, then the line',
    () => {
      store().upsertMessage('g', mine('m5:hi', 'L1'))
      // m5 already took the place of L1 and is known by its id, so hearing it again must not use
      // up L2.
      store().applyIncomingMessage(mine('m5:hi'))
    },
    ['m5', 'L2 pending'],
  ],
  [
    'line first, and the answer never',
    () => {
      store().applyIncomingMessage(mine('m5:hi'))
      // m5 already stands for L1, so the late failure adds nothing.
      store().upsertMessage('g', local('L1:hi', 'failed'))
    },
    ['m5', 'L2 pending'],
  ],
  [
    'both over the line in the wrong order, then one refusal too many',
    () => {
      store().applyIncomingMessage(mine('m6:hi'))
      // The answer ties m5 to L1, which leaves m6 for L2. The failure of L2 then must not add a
      // third message.
      store().upsertMessage('g', mine('m5:hi', 'L1'))
      store().upsertMessage('g', local('L2:hi', 'failed'))
    },
    ['m5', 'm6'],
  ],
  [
    'the second is delivered, the first refused',
    () => {
      store().applyIncomingMessage(mine('m6:hi'))
      // The answer says that m6 was L2, so L1 is open again and its failure has to show.
      store().upsertMessage('g', mine('m6:hi', 'L2'))
      store().upsertMessage('g', local('L1:hi', 'failed'))
    },
    ['m6', 'L1 failed'],
  ],
  [
    'the first has failed, the second is delivered',
    () => {
      store().upsertMessage('g', local('L1:hi', 'failed'))
      store().applyIncomingMessage(mine('m6:hi'))
      store().upsertMessage('g', mine('m6:hi', 'L2'))
    },
    ['m6', 'L1 failed'],
  ],
  [
    'the first is refused while the second stands in its place',
    () => {
      store().mergeLatestMessages('g', [mine('m6:hi')], false)
      // m6 stands in for L1 when the refusal comes. The refusal must not be lost, because the last
      // answer ties m6 to L2.
      store().upsertMessage('g', local('L1:hi', 'failed'))
      store().mergeLatestMessages('g', [mine('m6:hi')], false)
      store().upsertMessage('g', mine('m6:hi', 'L2'))
    },
    ['m6', 'L1 failed'],
  ],
  [
    'the first is refused, the line brings the second and a third before their answers',
    () => {
      store().upsertMessage('g', local('L1:hi', 'failed'))
      store().upsertMessage('g', local('L3:hi'))
      for (const id of ['m5:hi', 'm6:hi']) store().applyIncomingMessage(mine(id))
      store().upsertMessage('g', mine('m5:hi', 'L2'))
      store().upsertMessage('g', mine('m6:hi', 'L3'))
    },
    ['m5', 'm6', 'L1 failed'],
  ],
  [
    'delivered while the line was down',
    () => {
      store().upsertMessage('g', local('L1:hi', 'failed'))
      // A send marked as failed may have got through all the same: the page brings m5, which
      // replaces L1 and not L2.
      store().mergeLatestMessages('g', [mine('m5:hi')], false)
    },
    ['m5', 'L2 pending'],
  ],
])('the same text sent twice never shows once or three times: %s', (_, happen, expected) => {
  store().upsertMessage('g', local('L1:hi'))
  store().upsertMessage('g', local('L2:hi'))
  happen()
  expect(shown()).toEqual(expected)
})

test('counts what is unread once, and not what is mine, the group’s or on screen', () => {
  // Returns both counters after one message. A repeat moves neither, while a message that needs no
  // reading moves only the second.
  const hear = (given: GroupChatMessage) => {
    store().applyIncomingMessage(given)
    return [store().unreadCount, store().incomingSeq]
  }
  expect(hear(message('m1'))).toEqual([1, 1])
  expect(hear(message('m1'))).toEqual([1, 1])
  expect(hear(mine('m2'))).toEqual([1, 2])
  const systemData = { description: 'Mia joined' }
  expect(hear(message('m3', { type: 'system', systemData }))).toEqual([1, 3])
  expect(store().lastIncoming).toMatchObject({ lastMessage: 'Mia joined', unreadDelta: 0 })
  store().setViewingGroupId('g')
  expect(hear(message('m4'))).toEqual([1, 4])
})

test('keeps twenty rooms: the one on screen always, those with unsent text as long as it can', () => {
  store().touchRoom('seen')
  store().setViewingGroupId('seen')
  store().setDraft('drafted', 'Dear all')
  store().upsertMessage('unsent', { ...local('L1'), groupId: 'unsent' })
  restoreGroupChatMessagePage('r0', 4)
  // Of 33 rooms 13 have to go. The three opened first would leave first by age alone; r0 has
  // nothing to lose and goes, together with its remembered page number.
  for (let n = 0; n < 30; n++) store().touchRoom(`r${n}`)
  const kept = Object.keys(store().rooms)
  expect(kept).toHaveLength(20)
  expect(kept).toEqual(expect.arrayContaining(['seen', 'drafted', 'unsent', 'r29']))
  expect(loadedPageOf('r0')).toBeUndefined()
})

test('nobody finds the rooms of whoever was signed in before', () => {
  store().setDraft('g', 'Secret')
  useUserStore.getState().setAuth({ id: 8 }, 'other')
  // No clear is called here: the change of user has to be enough by the time user 8 first touches
  // a room.
  store().touchRoom('h')
  expect(Object.keys(store().rooms)).toEqual(['h'])
})
