/*
 * Lists and ranks topics, shows the posts under them and adds new ones. Tags of different scopes
 * share one map, so both lists keep only the scope topic, which new tags get as well. /tags/hot
 * must stand before /tags/:id, or Hono would look for a topic with the id hot.
 */
import { Hono } from 'hono'
import type { Api } from '../context'
import { list, ok, Refusal } from '../envelope'
import { feed, newestFirst, postsUnder } from '../community/posts'
import { countOf } from '../records'
import { bodyOf, found, requiredText, signedIn } from '../request'
import { auditOf } from '../community/textAudit'
import { tagView } from '../views/tag'

export const tags = new Hono<Api>()

tags.get('/tags', (c) => {
  const rows = [...c.var.records.tags.values()].filter(
    (tag) => tag.scope === 'topic' && (c.req.query('isRecommended') !== 'true' || tag.recommended),
  )
  return list(c, rows, (tag) => tagView(c, tag))
})

tags.get('/tags/hot', (c) => {
  const { records } = c.var
  // The posts are counted once for each tag before sorting, so the comparison need not count them
  // again and again.
  const rows = [...records.tags.values()]
    .filter((tag) => tag.scope === 'topic')
    .map((tag) => ({ tag, posts: postsUnder(records, tag.id).length }))
    .sort((a, b) => b.posts - a.posts)
  return list(c, rows, ({ tag }) => tagView(c, tag))
})

tags.get('/tags/:id', (c) =>
  ok(c, tagView(c, found(c.var.records.tags.get(c.req.param('id')), 'Topic'))),
)

tags.get('/tags/:id/posts', (c) => {
  const tag = found(c.var.records.tags.get(c.req.param('id')), 'Topic')
  const posts = newestFirst(postsUnder(c.var.records, tag.id))
  const sort = c.req.query('sort')
  // Sorting is stable, so posts with equally many likes or favorites stay newest first. Any other
  // sort value keeps the plain newest-first order.
  if (sort === 'hot') posts.sort((a, b) => countOf(b.likes) - countOf(a.likes))
  if (sort === 'featured') posts.sort((a, b) => countOf(b.favorites) - countOf(a.favorites))
  return feed(c, posts, 'postid')
})

tags.post('/tags', async (c) => {
  const me = signedIn(c)
  const { records } = c.var
  const name = requiredText((await bodyOf(c)).name, 'A topic needs a name', 30).replace(/^#/, '')
  if (auditOf(name).status === 'rejected') throw new Refusal(400, 'Contains banned words')
  // Upper and lower case count as the same: asking for Neon when neon exists returns the existing
  // tag and creates nothing. The search covers tags of every scope.
  const same = [...records.tags.values()].find(
    (tag) => tag.name.toLowerCase() === name.toLowerCase(),
  )
  if (same) return ok(c, tagView(c, same))
  const tag = {
    id: records.newId(),
    name,
    displayName: { en: name },
    description: { en: '' },
    image: '',
    scope: 'topic' as const,
    look: '',
    recommended: false,
    createdBy: me.id,
  }
  records.tags.set(tag.id, tag)
  return ok(c, tagView(c, tag))
})
