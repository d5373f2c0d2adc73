/*
 * Lists a person's dramas and drafts with the latest change first, and deletes them one at a time.
 * Both start from mine, which narrows the shared records to the signed-in person, so nobody
 * reaches another's work.
 */
import { Hono } from 'hono'
import type { Api, Call } from '../context'
import { iso, list, ok } from '../envelope'
import { absolute } from '../media'
import type { ShortDrama } from '../records'
import { found, signedIn } from '../request'

/** What people have in the short drama studio: finished dramas and drafts, in one list. */
export const shortDramas = new Hono<Api>()

const mine = (c: Call) => {
  const me = signedIn(c)
  // The spread makes a new array, so the list can sort it in place without touching the map.
  return [...c.var.records.shortDramas.values()].filter((drama) => drama.userId === me.id)
}

shortDramas.get('/short-videos/dramas', (c) =>
  list(
    c,
    mine(c).sort((a, b) => b.updatedAt - a.updatedAt),
    ({ id, type, title, cover, clipCovers, createdAt, updatedAt }) => ({
      id,
      type,
      title,
      ...(cover && { cover: absolute(c, cover) }),
      clips: clipCovers.map((clip) => ({ cover: absolute(c, clip) })),
      createdAt: iso(createdAt),
      updatedAt: iso(updatedAt),
    }),
  ),
)

const remove = (type: ShortDrama['type'], what: string) => (c: Call) => {
  // The type must fit as well as the id: a draft's id sent to the drama route finds nothing, and
  // found refuses before delete is called.
  const drama = mine(c).find((own) => own.id === c.req.param('id') && own.type === type)
  c.var.records.shortDramas.delete(found(drama, what).id)
  return ok(c)
}

shortDramas.delete('/short-videos/dramas/drafts/:id', remove('draft', 'Draft'))
shortDramas.delete('/short-videos/dramas/:id', remove('drama', 'Drama'))
