import { Hono } from 'hono'
import type { Api } from '../context'
import { iso, ok, Refusal } from '../envelope'
import { bodyOf } from '../request'
import { checkEvent } from '../trackedEvents'

/** The other end of the two tracking scripts: their configuration, and what they send. */
export const tracking = new Hono<Api>()

tracking.get('/ad/sdk-config', (c) =>
  ok(c, { dc: { data: 'b3BhcXVlLWNvbmZpZ3VyYXRpb24', updatedAt: iso(c.var.records.clock.start) } }),
)

/** `{appId, uid, channel, events: [{name, payload}]}`, as any type of content: a beacon cannot choose its own. */
tracking.post('/stats/events', async (c) => {
  const { appId, uid, channel, events } = await bodyOf(c)
  for (const [name, value] of Object.entries({ appId, uid, channel })) {
    if (typeof value !== 'string') throw new Refusal(400, `"${name}" is not a text`)
  }
  if (!Array.isArray(events) || events.length === 0)
    throw new Refusal(400, 'There are no events in it')
  events.forEach(checkEvent)
  return ok(c)
})
