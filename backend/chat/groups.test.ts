// @vitest-environment node
import { expect, it } from 'vitest'
import { WebSocket } from 'ws'
import { testBackend } from '../testBackend'
import { callerOf } from '../testClient'

const backend = await testBackend()

interface Frame {
  type: string
  data: { id?: string; groupId?: string; content?: string; [key: string]: unknown }
}

/** Somebody with the client open: what they ask, and what reaches them meanwhile. */
async function visitor(username: string) {
  const { accessToken, user } = await backend.signIn(username)
  const line = new WebSocket(
    `${backend.url.replace('http', 'ws')}/api/chat-groups/ws?token=${accessToken}`,
  )
  const frames: Frame[] = []
  line.on('message', (text) => frames.push(JSON.parse(String(text)) as Frame))
  await new Promise((done) => line.on('open', done))
  const call = callerOf(backend, accessToken)
  return {
    id: user.id,
    call,
    /** Frames since the last look, once all that was sent has arrived. */
    heard: async () => {
      await new Promise((done) => line.once('pong', done) && line.ping())
      return frames
        .splice(0)
        .map(({ type, data }) => [type, data.content ?? data.groupId ?? data.id])
    },
    row: async (groupId: string) =>
      (await call('GET', '/chat-groups?size=100')).data.find(
        (group: { id: string }) => group.id === groupId,
      ),
  }
}

it('takes two people from a new group to its end', async () => {
  const owner = await visitor('demo')
  const guest = await visitor('yuki_t')

  const { data: group } = await owner.call('POST', '/chat-groups', {
    name: ' Lanterns ',
    joinMode: 'manual',
  })
  expect(group).toMatchObject({ name: 'Lanterns', currentUserRole: 'owner', memberCount: 1 })
  const path = `/chat-groups/${group.id}`
  expect((await owner.call('POST', '/chat-groups', { name: 'lanterns' })).status).toBe(409)

  expect((await guest.call('GET', `${path}/messages`)).status).toBe(403)
  expect((await guest.call('POST', `${path}/members`)).status).toBe(403)
  await guest.call('POST', `${path}/applications`, {})
  await guest.call('POST', `${path}/applications`, {})
  expect((await guest.call('GET', path)).data.joinStatus).toBe('pending')
  const news = await owner.call('GET', '/notifications?type=group_application&is_read=false')
  expect(news.data[0].data.groupId).toBe(group.id)
  const { data: waiting } = await owner.call('GET', `${path}/applications?status=pending`)
  expect(waiting).toHaveLength(1)

  await owner.heard()
  await owner.call('POST', `${path}/applications/${waiting[0].id}/approve`)
  const joined = ['message', 'Yuki Tanabe joined the group']
  expect(await guest.heard()).toEqual([['added_to_group', group.id], joined])
  expect(await owner.heard()).toEqual([joined])

  const { data: sent } = await guest.call('POST', `${path}/messages`, {
    type: 'text',
    content: 'Hi',
  })
  expect(await owner.heard()).toEqual([['message', 'Hi']])
  expect(await guest.heard()).toEqual([['message', 'Hi']])
  expect(await owner.row(group.id)).toMatchObject({ unreadCount: 1, lastMessagePreview: 'Hi' })
  expect((await guest.row(group.id)).unreadCount).toBe(0)
  await owner.call('POST', `${path}/messages/read`, { messageId: sent.id })
  expect((await owner.row(group.id)).unreadCount).toBe(0)

  expect((await guest.call('DELETE', path)).status).toBe(403)
  await owner.call('DELETE', path)
  expect(await owner.row(group.id)).toBeUndefined()
  expect((await owner.call('GET', path)).code).toBe(1000)
  expect((await guest.row(group.id)).membershipState).toBe('dissolved')
  const late = await guest.call('POST', `${path}/messages`, { type: 'text', content: 'Hello?' })
  expect(late).toMatchObject({ status: 403, message: 'This group was dissolved' })
  await guest.call('DELETE', `${path}/members/${guest.id}`)
  expect(await guest.row(group.id)).toBeUndefined()
})

it('invites, and removes without taking away what was read', async () => {
  const owner = await visitor('demo')
  const guest = await visitor('yuki_t')
  const { data: group } = await owner.call('POST', '/chat-groups', { name: 'Lanterns' })
  const path = `/chat-groups/${group.id}`

  const invited = await owner.call('POST', `${path}/invitations`, { inviteeId: Number(guest.id) })
  expect(invited.data.invitee.username).toBe('Yuki Tanabe')
  const [news] = (await guest.call('GET', '/notifications?type=group_invitation')).data
  expect(news.data).toMatchObject({ groupId: group.id, groupName: 'Lanterns' })
  const answer = `${path}/invitations/${news.data.invitationId}/accept`
  expect((await owner.call('POST', answer)).status).toBe(403)
  expect((await guest.call('POST', answer)).data.memberCount).toBe(2)
  expect((await guest.call('POST', answer)).status).toBe(409)

  await guest.heard()
  await owner.call('DELETE', `${path}/members/${guest.id}`)
  expect(await guest.heard()).toEqual([['kicked', group.id]])
  await owner.call('POST', `${path}/messages`, { type: 'text', content: 'Just us now' })
  expect(await guest.heard()).toEqual([])
  expect((await guest.call('GET', path)).data.membershipState).toBe('removed')
  const { data: seen } = await guest.call('GET', `${path}/messages`)
  expect(seen.map((row: { content: string }) => row.content)).toEqual([
    'Yuki Tanabe joined the group',
    'Aaliyah Brooks created the group',
  ])
})

it('pages through five thousand messages, newest first, none twice and none at the same moment', async () => {
  const { call } = await visitor('demo')
  const rows: { id: string; createdAt: string }[] = []
  for (let page = 1; ; page++) {
    const answer = await call('GET', `/chat-groups/504/messages?page=${page}&size=100`)
    rows.push(...answer.data)
    if (!answer.pagination.has_next) break
  }
  expect(rows).toHaveLength(5000)
  const times = rows.map(({ createdAt }) => createdAt)
  expect(times).toEqual([...new Set(times)].sort().reverse())
  expect(new Set(rows.map(({ id }) => id)).size).toBe(5000)
  expect(Date.parse(times[0]!)).toBeLessThan(Date.now())
})

it('seeds what the screens have to cope with', async () => {
  const demo = await visitor('demo')
  const busy = await visitor('amara.draws')
  const { data: mine } = await demo.call('GET', '/chat-groups')
  expect(mine.map((group: { unreadCount: number }) => group.unreadCount).sort()).toEqual([
    0, 0, 1, 12, 3,
  ])
  expect((await busy.call('GET', '/chat-groups')).pagination.total).toBeGreaterThan(20)
  expect((await busy.call('GET', '/notifications')).pagination.total).toBe(1000)

  const { data: categories } = await demo.call('GET', '/notifications/categories')
  const { data: count } = await demo.call('GET', '/notifications/unread-count')
  const sum = categories.reduce(
    (all: number, row: { unreadCount: number }) => all + row.unreadCount,
    0,
  )
  expect(categories).toHaveLength(19)
  expect(sum).toBe(count.unreadCount)
})

it('is silent to whoever has signed out', async () => {
  const owner = await visitor('demo')
  const { accessToken, sessionID } = await backend.signIn('amara.draws')
  const line = new WebSocket(
    `${backend.url.replace('http', 'ws')}/api/chat-groups/ws?token=${accessToken}`,
  )
  await new Promise((done) => line.on('open', done))
  const heard: unknown[] = []
  line.on('message', (text) => heard.push(text))
  const closed = new Promise((done) => line.on('close', done))
  await callerOf(backend, accessToken)('POST', `/auth/logout?session_id=${sessionID}`)
  await owner.call('POST', '/chat-groups/502/messages', { type: 'text', content: 'Still there?' })
  expect(await closed).toBe(1008)
  expect(heard).toEqual([])
})
