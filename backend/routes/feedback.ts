/*
 * Takes suggestions and complaints from users and shows them their own again. The post checks the
 * body field by field before takeUp gets the finished entry, so a refused request leaves nothing
 * behind. Both reads go through mine, so somebody else's entry is answered just like one that does
 * not exist.
 */
import { Hono } from 'hono'
import type { Api, Call } from '../context'
import { iso, list, ok, Refusal } from '../envelope'
import { type Feedback, takeUp } from '../feedback'
import { absolute, ownPath } from '../media'
import { newestFirst } from '../community/posts'
import { bodyOf, found, requiredText, signedIn } from '../request'

export const feedback = new Hono<Api>()

/**
 * Pictures are held as paths and become full addresses only here, for the request at hand.
 */
const view = (c: Call, { id, type, status, detail, pictures, createdAt }: Feedback) => ({
  id,
  feedbackType: type,
  status,
  feedbackDetail: detail,
  urls: pictures.map((path) => absolute(c, path)),
  createdAt: iso(createdAt),
})

feedback.post('/feedback', async (c) => {
  const me = signedIn(c)
  const { records } = c.var
  const { feedbackType, feedbackDetail, urls, clientInfo } = await bodyOf(c)
  if (feedbackType !== 'suggestion' && feedbackType !== 'complaint')
    throw new Refusal(400, 'Is this a suggestion or a complaint?')
  const detail = requiredText(feedbackDetail, 'Please say what it is about')
  // Anything but an array counts as no pictures. An address that ownPath turns into an empty
  // string is kept for now, so that the check below can refuse the whole request.
  const pictures = (Array.isArray(urls) ? urls : []).map((url: unknown) => ownPath(c, String(url)))
  if (pictures.length > 3) throw new Refusal(400, 'Please add at most 3 pictures')
  if (pictures.includes('')) throw new Refusal(400, 'One of the pictures cannot be used')
  // clientInfo has to be sent as an object, but it does not become part of the entry.
  if (!clientInfo || typeof clientInfo !== 'object')
    throw new Refusal(400, 'The description of the device is missing')
  const entry: Feedback = {
    id: records.newId(),
    userId: me.id,
    type: feedbackType,
    status: 'pending',
    detail,
    pictures,
    createdAt: records.clock.now(),
  }
  takeUp(records, entry)
  return ok(c, view(c, entry))
})

const mine = (c: Call) => {
  const me = signedIn(c)
  return newestFirst(c.var.records.feedback.values()).filter((entry) => entry.userId === me.id)
}

feedback.get('/feedback', (c) => list(c, mine(c), (entry) => view(c, entry)))

feedback.get('/feedback/:id', (c) => {
  // The search runs over the caller's entries, not over all feedback.
  const id = c.req.param('id')
  const entry = mine(c).find((own) => own.id === id)
  return ok(c, view(c, found(entry, 'Feedback')))
})
