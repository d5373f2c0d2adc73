/*
 * Lets people read, write and mark messages in one chat group. Each route starts at roomOf, which
 * turns away callers without a member record, and messagesFor uses that record to pick what they
 * may see. Writing asks for more: the group must not be dissolved and isMember must still hold.
 */
import { Hono } from 'hono'
import { isMember, messagesFor } from '../chat/membership'
import { say } from '../chat/rooms'
import type { Api, Call } from '../context'
import { list, ok, Refusal } from '../envelope'
import { bodyOf, found, requiredText, signedIn, textOf } from '../request'
import { messageView } from '../views/chatGroup'
import { groupOf } from './chatGroups'

export const chatMessages = new Hono<Api>()

/** Only who is, or was, in the group reads along. */
function roomOf(c: Call) {
  const group = groupOf(c)
  const member = group.members.get(signedIn(c).id)
  if (!member) throw new Refusal(403, 'Join the group to read its messages')
  return { group, member }
}

chatMessages.get('/chat-groups/:id/messages', (c) => {
  const { group, member } = roomOf(c)
  // toReversed makes a copy, so the order messagesFor gives, which the read mark counts on, is
  // left alone.
  return list(c, messagesFor(group, member).toReversed(), (message) =>
    messageView(c, group, message),
  )
})

chatMessages.post('/chat-groups/:id/messages', async (c) => {
  const { group } = roomOf(c)
  const me = signedIn(c)
  if (group.dissolvedAt !== null) throw new Refusal(403, 'This group was dissolved')
  // A removed member still has a record and passes roomOf, so this second check is what stops them
  // from writing.
  if (!isMember(group, me)) throw new Refusal(403, 'You were removed from this group')
  const { content, type } = await bodyOf(c)
  if (type !== 'text') throw new Refusal(400, 'Only text can be sent here')
  const text = requiredText(content, 'Please write something first', 5000)
  return ok(c, messageView(c, group, say(c.var.records, group, me, text)))
})

chatMessages.post('/chat-groups/:id/messages/read', async (c) => {
  const { group, member } = roomOf(c)
  const messageId = textOf((await bodyOf(c)).messageId)
  // member.read is a count, not an index: marking the third message gives 2 + 1 = 3, and a late
  // mark for the first leaves it at 3.
  const messages = messagesFor(group, member)
  const message = found(
    messages.findLast(({ id }) => id === messageId),
    'Message',
  )
  // Marks can arrive in any order; what was read stays read.
  member.read = Math.max(member.read, messages.indexOf(message) + 1)
  return ok(c)
})
