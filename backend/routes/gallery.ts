/*
 * Serves the wall of published works with their likes, views, favourites and comments. Routes for
 * a single work find it through workOf, which searches only what shown lets through, so a work
 * taken off the wall is not found on any of them. Reactions are changed through mark, and comments
 * hang on a key built from the galleryId.
 */
import { Hono } from 'hono'
import { addComment, commentsOn } from '../community/comments'
import type { Api, Call } from '../context'
import { list, ok } from '../envelope'
import { mark } from '../community/marks'
import { hangsOnWall } from '../making/generating'
import { newestFirst } from '../community/posts'
import { countOf } from '../records'
import { found, signedIn } from '../request'
import { commentView } from '../views/comment'
import { galleryItemView, galleryKind } from '../views/galleryItem'

export const gallery = new Hono<Api>()

/** The works wall: every finished picture or video whose maker wants it there. */
const shown = (c: Call) =>
  [...c.var.records.generations.values()].filter(
    (work) =>
      work.publishToGallery &&
      work.status === 'completed' &&
      hangsOnWall(c.var.records.tools.get(work.toolId)),
  )

/**
 * The address carries the galleryId, not the id of the generation.
 */
const workOf = (c: Call) =>
  found(
    shown(c).find((work) => work.galleryId === c.req.param('id')),
    'Work',
  )

gallery.get('/gallery', (c) => {
  const { contentType, sort } = c.req.query()
  const works = newestFirst(shown(c)).filter(
    (work) => !contentType || galleryKind(work, c.var.records) === contentType,
  )
  // Works with equal likes stay newest first, because the sort is stable.
  if (sort === 'hot') works.sort((a, b) => countOf(b.likes) - countOf(a.likes))
  return list(c, works, (work) => galleryItemView(c, work))
})

gallery.get('/gallery/:id', (c) => {
  // Whether it is a favourite has its own address here.
  const { isFavorited: _, ...item } = galleryItemView(c, workOf(c))
  return ok(c, item)
})

// The last argument of mark is the state wanted: true for a like, false to take it back. Views can
// only be added.
gallery.post('/gallery/:id/like', (c) => mark(c, workOf(c).likes, true).answer())
gallery.post('/gallery/:id/unlike', (c) => mark(c, workOf(c).likes, false).answer())
gallery.post('/gallery/:id/viewed', (c) => mark(c, workOf(c).views, true).answer())

// The count is the same for everybody, while isFavorited depends on who is asking.
gallery.get('/gallery/:id/favorite', (c) => {
  const { favorites } = workOf(c)
  return ok(c, {
    isFavorited: favorites.by.has(signedIn(c).id),
    favoritesCount: countOf(favorites),
  })
})

/**
 * Builds the handler for both directions. The count is read after mark has run, so the answer
 * already includes the change.
 */
const favorite = (wanted: boolean) => (c: Call) => {
  const { favorites } = workOf(c)
  mark(c, favorites, wanted)
  return ok(c, { favoritesCount: countOf(favorites) })
}
gallery.post('/gallery/:id/favorite', favorite(true))
gallery.delete('/gallery/:id/favorite', favorite(false))

gallery.get('/gallery/:id/comments', (c) => {
  // The prefix in the key must be the same here and where comments are added, or new comments
  // would not show up.
  const rows = newestFirst(commentsOn(c.var.records, `gallery:${workOf(c).galleryId}`))
  return list(c, rows, (comment) => commentView(c, comment))
})

gallery.post('/gallery/:id/comment', async (c) => {
  const work = workOf(c)
  const contentType = galleryKind(work, c.var.records) === 'video' ? 'video' : 'image'
  // Tells addComment whose work it is and where the comment leads, which is the galleryId again.
  const owner = { id: work.userId, target: work.galleryId, contentType } as const
  return ok(c, commentView(c, await addComment(c, `gallery:${work.galleryId}`, owner)))
})
