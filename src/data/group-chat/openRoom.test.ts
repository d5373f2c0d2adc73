import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '#/core/session/useUserStore'
import { answer, envelope, json, refusal } from '#/test/answer'
import { loadGroup, loadLatestMessages, loadOlderMessages, setReadingOlder } from './openRoom'
import { resendMessage, sendMessage } from './sendMessage'
import { useGroupChatStore } from './useGroupChatStore'

const store = useGroupChatStore.getState
const messages = () => store().rooms['3']?.messages ?? []
const shown = () => messages().map(({ id, sendStatus }) => sendStatus ?? id)
const said = (id: number) => ({ id, content: `m${id}`, createdAt: String(1000 + id), senderId: 9 })

beforeEach(() => {
  useUserStore.getState().setAuth({ id: 42, nickname: 'Mia' }, 'T')
  store().clear()
})

test('older pages that have moved on are passed over until something new comes', async () => {
  let newest = 90
  const backend = answer({
    'GET /chat-groups/3/messages': ({ url }: { url: URL }) => {
      const end = newest - 30 * (Number(url.searchParams.get('page')) - 1)
      const rows = Array.from({ length: 30 }, (_, n) => end - n).filter((id) => id > 0)
      return json(envelope(rows.map(said), { has_next: end > 30 }))
    },
  })
  await loadLatestMessages('3')
  // Many more were written meanwhile, and the line has brought them.
  for (let id = 91; id <= 600; id++) {
    store().applyIncomingMessage({
      ...said(id),
      id: `${id}`,
      groupId: '3',
      type: 'text',
      isMine: false,
    })
  }
  newest = 600
  backend.mockClear()
  await loadOlderMessages('3')
  expect(messages().map(({ id }) => Number(id))).toEqual(
    Array.from({ length: 570 }, (_, n) => n + 31),
  )
  expect(backend).toHaveBeenCalledTimes(2)
  await loadOlderMessages('3')
  expect(messages()).toHaveLength(600)
  await loadOlderMessages('3')
  expect(store().rooms['3']?.hasMore).toBe(false)
})

test('the same page again and again, a message twice in it, ends the search for older ones', async () => {
  const backend = answer({
    'GET /chat-groups/3/messages': () => json(envelope([2, 2, 1].map(said), { has_next: true })),
  })
  await loadLatestMessages('3')
  await loadOlderMessages('3')
  expect(shown()).toEqual(['1', '2'])
  expect(store().rooms['3']?.hasMore).toBe(false)
  expect(backend).toHaveBeenCalledTimes(3)
})

test('a message shows at once, stays when it fails, and goes out again', async () => {
  let refused = true
  answer({
    'POST /chat-groups/3/messages': ({ body }: { body: { content: string } }) =>
      refused ? json(refusal(503, 'Busy'), 503) : { ...said(5), ...body, senderId: 42 },
  })
  const sending = sendMessage('3', ' Hi \n there ')
  expect(messages()).toMatchObject([
    { content: 'Hi \n there', sendStatus: 'pending', sender: { name: 'Mia' } },
  ])
  expect((await sending)?.message).toBe('Busy')
  expect(shown()).toEqual(['failed'])

  refused = false
  const [failed] = messages()
  await resendMessage(failed!)
  expect(shown()).toEqual(['5'])
  expect(messages()[0]?.clientId).toBe(failed?.clientId)
})

test('a message that arrived although its answer was lost is not sent again', async () => {
  let server = [said(1)]
  const backend = answer({
    'GET /chat-groups/3/messages': () => server,
    'POST /chat-groups/3/messages': ({ body }: { body: object }) => {
      const createdAt = new Date().toISOString()
      server = [{ ...said(2), ...body, createdAt, senderId: 42 }, ...server]
      throw new TypeError('Failed to fetch')
    },
  })
  expect(await sendMessage('3', 'Hi')).toBeTruthy()
  const failed = messages().at(-1)!
  expect(failed.sendStatus).toBe('failed')
  expect(await resendMessage(failed)).toBeUndefined()
  expect(shown()).toEqual(['1', '2'])
  expect(backend.mock.calls.filter(([, init]) => init?.method === 'POST')).toHaveLength(1)
})

test('a message that failed is not taken for a later one of the same text', async () => {
  let server: object[] = []
  let answerSecond = () => {}
  let posts = 0
  answer({
    'GET /chat-groups/3/messages': () => server,
    'POST /chat-groups/3/messages': ({ body }: { body: object }) => {
      if (++posts === 1) return json(refusal(503, 'Busy'), 503)
      server = [{ ...said(2), ...body, createdAt: new Date().toISOString(), senderId: 42 }]
      return new Promise((resolve) => (answerSecond = () => resolve(server[0])))
    },
  })
  await sendMessage('3', 'Hi')
  const [failed] = messages()
  const sending = sendMessage('3', 'Hi')
  await vi.waitFor(() => expect(server).toHaveLength(1))
  await resendMessage(failed!)
  answerSecond()
  await sending
  expect([shown(), posts]).toEqual([['2', 'failed'], 2])
})

test.each([-3_600_000, 60_000, 3_600_000])(
  'with a clock that is %i ms ahead an arrived message is known, and not taken for an old one of the same text',
  async (ahead) => {
    const serverTime = (minutes: number) => new Date(Date.now() - ahead + minutes * 60_000)
    const at = (id: number, minutes: number, more = {}) => ({
      ...said(id),
      createdAt: serverTime(minutes).toISOString(),
      ...more,
    })
    const mine = { content: 'Hi', senderId: 42 }
    let server = [at(2, -5), at(1, -9, mine)]
    let arrives = false
    const backend = answer({
      'GET /chat-groups/3/messages': () => server,
      'POST /chat-groups/3/messages': () => {
        if (arrives) server = [at(3, 0, mine), ...server]
        return json(refusal(503, 'Busy'), 503)
      },
    })
    const posts = () => backend.mock.calls.filter(([, init]) => init?.method === 'POST').length
    await loadLatestMessages('3')
    await sendMessage('3', 'Hi')
    await resendMessage(messages().at(-1)!)
    expect([shown(), posts()]).toEqual([['1', '2', 'failed'], 2])
    arrives = true
    await resendMessage(messages().at(-1)!)
    await resendMessage(messages().at(-1)!)
    expect([shown(), posts()]).toEqual([['1', '2', '3'], 3])
  },
)

test('older messages wait for those that are missing at the end', async () => {
  let newest = 60
  answer({
    'GET /chat-groups/3/messages': ({ url }: { url: URL }) => {
      const end = newest - 30 * (Number(url.searchParams.get('page')) - 1)
      const rows = Array.from({ length: 30 }, (_, n) => end - n).filter((id) => id > 0)
      return json(envelope(rows.map(said), { has_next: end > 30 }))
    },
  })
  await loadLatestMessages('3')
  store().markGap()
  newest = 120
  await loadOlderMessages('3')
  const ids = messages().map(({ id }) => Number(id))
  expect(ids).toEqual(Array.from({ length: 60 }, (_, n) => n + 61))
})

test('older messages that somebody reads stay, however many have come meanwhile', async () => {
  let newest = 60
  answer({
    'GET /chat-groups/3/messages': ({ url }: { url: URL }) => {
      const size = Number(url.searchParams.get('size'))
      const end = newest - size * (Number(url.searchParams.get('page')) - 1)
      const rows = Array.from({ length: size }, (_, n) => end - n).filter((id) => id > 0)
      // The group goes on talking.
      newest += 1
      return json(envelope(rows.map(said), { has_next: end > size }))
    },
  })
  await loadLatestMessages('3')
  store().markGap()
  newest = 250
  setReadingOlder(true)
  await loadLatestMessages('3')
  setReadingOlder(false)
  const ids = messages().map(({ id }) => Number(id))
  expect(ids).toEqual(Array.from({ length: 221 }, (_, n) => n + 31))
})

test('an answer for whoever has signed out is dropped', async () => {
  answer({ 'GET /chat-groups/3/messages': [said(1)], 'POST /chat-groups/3/messages': said(2) })
  const calls = [loadLatestMessages('3'), sendMessage('3', 'Hi')]
  useUserStore.getState().setAuth({ id: 43 }, 'other')
  store().clear()
  await Promise.all(calls)
  expect(store().rooms).toEqual({})
})

test('nobody goes on writing to a group that is gone', async () => {
  let isGone = false
  answer({
    'GET /chat-groups/3': () => (isGone ? json(refusal(1000, 'Gone'), 404) : { id: 3, name: 'L' }),
  })
  await loadGroup('3')
  isGone = true
  await loadGroup('3')
  expect(store().rooms['3']?.group).toMatchObject({ name: 'L', membershipState: 'dissolved' })
})
