/*
 * Lets users follow and unfollow each other. A follow lives only in the follower's own following
 * map, with the time it began, and both requests can be repeated without harm.
 */
import { Hono } from 'hono'
import type { Api } from '../context'
import { ok, Refusal } from '../envelope'
import { notify } from '../notify'
import { bodyOf, found, signedIn, textOf } from '../request'

export const followers = new Hono<Api>()

followers.post('/followers', async (c) => {
  const me = signedIn(c)
  const { records } = c.var
  const user = found(records.users.get(textOf((await bodyOf(c)).followingId)), 'User')
  if (user === me) throw new Refusal(400, 'You cannot follow yourself')
  // A repeated follow keeps its first time and sends no second notice.
  if (!me.following.has(user.id)) {
    me.following.set(user.id, records.clock.now())
    notify(records, user.id, {
      type: 'follow',
      title: 'A new follower',
      message: `${me.nickname} follows you now`,
      relatedUserId: me.id,
      targetId: me.id,
    })
  }
  return ok(c)
})

followers.delete('/followers/:id', (c) => {
  // Deleting an id that is not in the map changes nothing and is still answered with ok.
  signedIn(c).following.delete(c.req.param('id'))
  return ok(c)
})
