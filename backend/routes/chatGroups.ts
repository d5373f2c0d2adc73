import { Hono } from 'hono'
import type { Api } from '../context'
import { list, ok } from '../envelope'
import { found, signedIn } from '../request'

export const chatGroups = new Hono<Api>()

chatGroups.get('/chat-groups', (c) => {
  const me = signedIn(c)
  const mine = [...c.var.records.chatGroups.values()].filter(({ memberIds }) =>
    memberIds.has(me.id),
  )
  return list(c, mine, ({ id, name, isOfficial }) => ({
    id,
    name,
    isOfficial,
    joinStatus: 'joined',
    membershipState: 'active',
    unreadCount: 0,
  }))
})

chatGroups.post('/chat-groups/join-official', (c) => {
  const me = signedIn(c)
  const groups = [...c.var.records.chatGroups.values()]
  const official = found(
    groups.find(({ isOfficial }) => isOfficial),
    'Official group',
  )
  official.memberIds.add(me.id)
  return ok(c, { id: official.id })
})
