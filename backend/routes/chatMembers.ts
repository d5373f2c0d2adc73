import { Hono } from 'hono'
import { push } from '../chat/lines'
import { isFull, isMember, memberIds, pending } from '../chat/membership'
import { applicationFrom, invitationTo } from '../chat/news'
import type { ChatGroup, ChatRequest } from '../chat/records'
import { enter, say } from '../chat/rooms'
import type { Api, Call } from '../context'
import { iso, list, ok, Refusal } from '../envelope'
import { notify } from '../notify'
import type { Records, User } from '../records'
import { bodyOf, found, signedIn, textOf } from '../request'
import { chatPersonView, groupView } from '../views/chatGroup'
import { groupOf, ownGroup, standingGroup } from './chatGroups'

/** Who is in a group, who wants to be, and who was asked to. */
export const chatMembers = new Hono<Api>()

const personOf = (c: Call, userId: string) => {
  const user = c.var.records.users.get(userId)
  return user && chatPersonView(c, user)
}

chatMembers.get('/chat-groups/:id/members', (c) => {
  const group = standingGroup(c)
  if (!isMember(group, c.var.me)) throw new Refusal(403, 'Join the group to see who is in it')
  const ids = memberIds(group).sort(
    (a, b) => Number(b === group.ownerId) - Number(a === group.ownerId),
  )
  return list(c, ids, (userId) => ({
    userId,
    role: userId === group.ownerId ? 'owner' : 'member',
    joinedAt: iso(group.members.get(userId)?.joinedAt ?? group.createdAt),
    user: personOf(c, userId),
  }))
})

chatMembers.post('/chat-groups/:id/members', (c) => {
  const me = signedIn(c)
  const group = standingGroup(c)
  if (group.joinMode === 'manual' && !isMember(group, me)) {
    throw new Refusal(403, 'The owner decides who joins this group')
  }
  enter(c.var.records, group, me)
  return ok(c, groupView(c, group))
})

/** Removes somebody, or oneself: that is how to leave, also what has ended. */
chatMembers.delete('/chat-groups/:id/members/:userId', (c) => {
  const me = signedIn(c)
  const { records } = c.var
  const userId = c.req.param('userId')
  const group = userId === me.id ? groupOf(c) : ownGroup(c)
  const member = found(group.members.get(userId), 'Member')
  if (userId === group.ownerId) {
    throw new Refusal(403, 'The owner cannot leave the group, only dissolve it')
  }
  const wasIn = member.removedAfter === null
  if (userId === me.id) {
    group.members.delete(userId)
    push(records, [userId], 'group_update', () => ({ groupId: group.id }))
    if (wasIn && group.dissolvedAt === null) {
      say(records, group, me, `${me.nickname} left the group`, { action: 'leave' }, 'member_left')
    }
  } else if (wasIn) {
    member.removedAfter = group.messages().length
    push(records, [userId], 'kicked', () => ({ groupId: group.id }))
    const name = records.users.get(userId)?.nickname ?? ''
    say(records, group, me, `${name} was removed`, { action: 'kick', targetId: userId })
  }
  return ok(c)
})

/** The one request of this kind that is open for somebody; asking twice is the same as once. */
function request(
  records: Records,
  requests: Map<string, ChatRequest>,
  user: User,
  tell: (id: string) => void,
) {
  const open = pending(requests, user.id)
  if (open) return open
  const id = records.newId()
  const made: ChatRequest = {
    id,
    userId: user.id,
    createdAt: records.clock.now(),
    status: 'pending',
  }
  requests.set(id, made)
  tell(id)
  return made
}

function openRequest(c: Call, requests: Map<string, ChatRequest>, what: string) {
  const row = found(requests.get(c.req.param('requestId') ?? ''), what)
  if (row.status !== 'pending')
    throw new Refusal(409, `This ${what.toLowerCase()} was already answered`)
  return row
}

function checkRoom(group: ChatGroup, user: User) {
  if (isMember(group, user)) throw new Refusal(409, `${user.nickname} is already in this group`)
  if (isFull(group)) throw new Refusal(409, 'This group is full')
}

const applicationView = (
  c: Call,
  group: ChatGroup,
  { id, userId, createdAt, status }: ChatRequest,
) => ({
  id,
  groupId: group.id,
  applicantId: userId,
  applicant: personOf(c, userId),
  createdAt: iso(createdAt),
  status,
})

chatMembers.get('/chat-groups/:id/applications', (c) => {
  const group = ownGroup(c)
  const status = c.req.query('status')
  const rows = [...group.applications.values()].filter((row) => !status || row.status === status)
  return list(c, rows.reverse(), (row) => applicationView(c, group, row))
})

chatMembers.post('/chat-groups/:id/applications', (c) => {
  const me = signedIn(c)
  const { records } = c.var
  const group = standingGroup(c)
  checkRoom(group, me)
  const made = request(records, group.applications, me, () =>
    notify(records, group.ownerId, applicationFrom(group, me)),
  )
  return ok(c, applicationView(c, group, made))
})

chatMembers.post('/chat-groups/:id/applications/:requestId/:decision{approve|reject}', (c) => {
  const group = ownGroup(c)
  const { records } = c.var
  const row = openRequest(c, group.applications, 'Request')
  if (c.req.param('decision') === 'approve') {
    enter(records, group, found(records.users.get(row.userId), 'User'))
  } else {
    row.status = 'rejected'
  }
  return ok(c, applicationView(c, group, row))
})

chatMembers.post('/chat-groups/:id/invitations', async (c) => {
  const me = signedIn(c)
  const { records } = c.var
  const group = ownGroup(c)
  const invitee = found(records.users.get(textOf((await bodyOf(c)).inviteeId)), 'User')
  checkRoom(group, invitee)
  const made = request(records, group.invitations, invitee, (invitationId) =>
    notify(records, invitee.id, invitationTo(group, me, invitationId)),
  )
  return ok(c, {
    id: made.id,
    inviteeId: invitee.id,
    invitee: chatPersonView(c, invitee),
    createdAt: iso(made.createdAt),
  })
})

chatMembers.post('/chat-groups/:id/invitations/:requestId/:decision{accept|reject}', (c) => {
  const me = signedIn(c)
  const group = standingGroup(c)
  const row = openRequest(c, group.invitations, 'Invitation')
  if (row.userId !== me.id) throw new Refusal(403, 'This invitation is for somebody else')
  if (c.req.param('decision') === 'reject') {
    row.status = 'rejected'
    return ok(c)
  }
  enter(c.var.records, group, me)
  return ok(c, groupView(c, group))
})
