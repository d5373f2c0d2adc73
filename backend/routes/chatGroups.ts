import { Hono } from 'hono'
import { push } from '../chat/lines'
import { memberIds, messagesFor } from '../chat/membership'
import type { ChatGroup, ChatMessage } from '../chat/records'
import { dissolve, enter, groupGone } from '../chat/rooms'
import type { Api, Call } from '../context'
import { list, ok, Refusal } from '../envelope'
import { ownPath } from '../media'
import { bodyOf, found, requiredText, signedIn, textOf } from '../request'
import { groupRowView, groupView } from '../views/chatGroup'

/** Groups as such; who is in them and what they say have files of their own. */
export const chatGroups = new Hono<Api>()

const groups = (c: Call) => [...c.var.records.chatGroups.values()]
const standing = (c: Call) => groups(c).filter(({ dissolvedAt }) => dissolvedAt === null)

/** A dissolved group is still there for those who were in it when it ended. */
export function groupOf(c: Call): ChatGroup {
  const me = signedIn(c)
  const group = c.var.records.chatGroups.get(c.req.param('id') ?? '')
  if (!group || (group.dissolvedAt !== null && !group.members.has(me.id))) throw groupGone()
  return group
}

export function standingGroup(c: Call) {
  const group = groupOf(c)
  if (group.dissolvedAt !== null) throw groupGone()
  return group
}

export function ownGroup(c: Call) {
  const group = standingGroup(c)
  if (group.ownerId !== c.var.me?.id)
    throw new Refusal(403, 'Only the owner of the group can do this')
  return group
}

chatGroups.get('/chat-groups', (c) => {
  const me = signedIn(c)
  const mine = groups(c).flatMap((group) => {
    const member = group.members.get(me.id)
    return member
      ? [{ group, at: messagesFor(group, member).at(-1)?.createdAt ?? group.createdAt }]
      : []
  })
  return list(
    c,
    mine.sort((a, b) => b.at - a.at),
    ({ group }) => groupRowView(c, group),
  )
})

chatGroups.get('/chat-groups/recommendations', (c) => {
  const me = signedIn(c)
  const others = standing(c).filter((group) => !group.members.has(me.id))
  return ok(
    c,
    others
      .sort((a, b) => b.members.size - a.members.size)
      .slice(0, 10)
      .map((group) => groupView(c, group)),
  )
})

chatGroups.get('/chat-groups/search', (c) => {
  signedIn(c)
  const wanted = (c.req.query('keyword') ?? '').trim().toLowerCase()
  const rows = standing(c).filter(
    ({ name, groupNo }) => wanted && (name.toLowerCase().includes(wanted) || groupNo === wanted),
  )
  return list(c, rows, (group) => groupView(c, group))
})

function freeName(c: Call, given: unknown, group?: ChatGroup) {
  const name = requiredText(given, 'Please give the group a name', 40)
  const taken = standing(c).some(
    (other) => other !== group && other.name.toLowerCase() === name.toLowerCase(),
  )
  if (taken) throw new Refusal(409, 'A group with this name already exists', 409)
  return name
}

function descriptionOf(given: unknown) {
  const description = textOf(given).trim()
  if (description.length > 500) throw new Refusal(400, 'Please use at most 500 characters')
  return description
}

chatGroups.post('/chat-groups', async (c) => {
  const me = signedIn(c)
  const { records } = c.var
  const body = await bodyOf(c)
  if (me.emailVerifiedAt === null) throw new Refusal(403, 'Please verify your e-mail address first')
  const name = freeName(c, body.name)
  const id = records.newId()
  const messages: ChatMessage[] = []
  const group: ChatGroup = {
    id,
    groupNo: String(Number(id) * 7),
    name,
    description: descriptionOf(body.description),
    avatar: ownPath(c, textOf(body.avatar)),
    isOfficial: false,
    joinMode: body.joinMode === 'manual' ? 'manual' : 'auto',
    ownerId: me.id,
    maxMembers: 200,
    createdAt: records.clock.now(),
    renamedAt: null,
    dissolvedAt: null,
    members: new Map(),
    messages: () => messages,
    applications: new Map(),
    invitations: new Map(),
  }
  records.chatGroups.set(id, group)
  enter(records, group, me, 'create')
  return ok(c, groupView(c, group))
})

chatGroups.post('/chat-groups/join-official', (c) => {
  const me = signedIn(c)
  const official = found(
    standing(c).find(({ isOfficial }) => isOfficial),
    'Official group',
  )
  enter(c.var.records, official, me)
  return ok(c, { id: official.id })
})

chatGroups.post('/chat-groups/read-all', (c) => {
  const me = signedIn(c)
  for (const group of groups(c)) {
    const member = group.members.get(me.id)
    if (member) member.read = group.messages().length
  }
  return ok(c)
})

chatGroups.get('/chat-groups/:id', (c) => ok(c, groupView(c, groupOf(c))))

chatGroups.patch('/chat-groups/:id', async (c) => {
  const group = ownGroup(c)
  const { records } = c.var
  const body = await bodyOf(c)
  const name = 'name' in body ? freeName(c, body.name, group) : group.name
  const description = 'description' in body ? descriptionOf(body.description) : group.description
  if (name !== group.name) {
    if (groupView(c, group).nameChangedThisWeek) {
      throw new Refusal(403, 'The name can be changed once every 7 days')
    }
    group.renamedAt = records.clock.now()
  }
  Object.assign(group, { name, description })
  if ('avatar' in body) group.avatar = ownPath(c, textOf(body.avatar))
  if ('joinMode' in body) group.joinMode = body.joinMode === 'manual' ? 'manual' : 'auto'
  push(records, memberIds(group), 'group_update', () => ({ groupId: group.id }))
  return ok(c, groupView(c, group))
})

chatGroups.delete('/chat-groups/:id', (c) => {
  dissolve(c.var.records, ownGroup(c), signedIn(c))
  return ok(c)
})
