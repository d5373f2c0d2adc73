/*
 * Serves the community's posts: searching, ranking, publishing, editing, marking and commenting.
 * The public lists start from publicPosts, while editing and deleting pass through ownPost first.
 * Likes, favorites and views share the handlers that markPost builds. Fixed paths such as
 * /posts/by-likes must stand before /posts/:id, because Hono tries handlers in the order they were
 * added and would take by-likes for an id.
 */
import { Hono } from 'hono'
import { addComment, commentsOn, repliesTo } from '../community/comments'
import type { Api, Call } from '../context'
import { list, ok, Refusal } from '../envelope'
import { promptOf } from '../making/generating'
import { mark } from '../community/marks'
import { notify } from '../notify'
import { feed, newestFirst, publicPosts } from '../community/posts'
import { countOf, type Post } from '../records'
import { bodyOf, found, signedIn } from '../request'
import { commentView } from '../views/comment'
import { postView } from '../views/post'
import { permissionOf, readPost } from '../community/publishing'

export const posts = new Hono<Api>()

posts.get('/posts', (c) => {
  const { keyword = '', userID, toolID } = c.req.query()
  // "#neonnights" looks for the topic.
  const wanted = keyword.trim().replace(/^#/, '').toLowerCase()
  // A post must pass each filter that is given. Only one leading # is removed, and a keyword of
  // blanks or a lone # ends up empty and filters nothing.
  return feed(
    c,
    publicPosts(c.var.records).filter(
      (post) =>
        (!userID || post.authorId === userID) &&
        (!toolID || post.toolId === toolID) &&
        (!wanted || textsOf(c, post).some((text) => text.toLowerCase().includes(wanted))),
    ),
  )
})

/**
 * Collects what a keyword can match: the caption, both names of the author, the prompt behind the
 * work, and each tag by its name and its translations. An author, tag or work that is no longer in
 * the records adds empty text or nothing, so the search goes on.
 */
function textsOf(c: Call, post: Post) {
  const { users, tags, generations } = c.var.records
  const author = users.get(post.authorId)
  const names = post.tagIds.flatMap((id) => {
    const tag = tags.get(id)
    return tag ? [tag.name, ...Object.values(tag.displayName)] : []
  })
  const work = post.generationId === null ? undefined : generations.get(post.generationId)
  const prompt = work ? promptOf(work.parameters) : ''
  return [post.caption, author?.nickname ?? '', author?.username ?? '', prompt, ...names]
}

/**
 * Puts the most liked first: for a with 5 likes and b with 2, the result is 2 - 5 = -3, and a
 * comes before b.
 */
const byLikes = (a: Post, b: Post) => countOf(b.likes) - countOf(a.likes)

posts.get('/posts/by-likes', (c) => feed(c, publicPosts(c.var.records).sort(byLikes)))

posts.get('/posts/top-weekly', (c) => {
  // A day has 86,400,000 milliseconds, so this is 604,800,000 before the records' own clock. A
  // post made at exactly that moment is already out.
  const weekAgo = c.var.records.clock.now() - 7 * 86_400_000
  return feed(
    c,
    publicPosts(c.var.records)
      .filter((post) => post.createdAt > weekAgo)
      .sort(byLikes),
  )
})

posts.get('/posts/permission', (c) => ok(c, permissionOf(c, signedIn(c))))

posts.post('/posts/agreement', (c) => {
  signedIn(c).agreementAccepted = true
  return ok(c)
})

posts.post('/posts', async (c) => {
  const me = signedIn(c)
  const { canPost, reason } = permissionOf(c, me)
  if (!canPost) throw new Refusal(403, reason)
  // The body is read only once posting is permitted. The null tells readPost that there is no
  // earlier post; editing passes the present one instead.
  const post = readPost(c, await bodyOf(c), null)
  c.var.records.posts.set(post.id, post)
  return ok(c, postView(c, post))
})

posts.get('/posts/:id', (c) => {
  const post = found(c.var.records.posts.get(c.req.param('id')), 'Post')
  // Gives the answer of an unknown id, so a private post does not reveal that it exists. For a
  // guest, c.var.me?.id is undefined and matches no author.
  if (post.visibility === 'private' && post.authorId !== c.var.me?.id)
    throw new Refusal(404, 'Post not found')
  return ok(c, postView(c, post))
})

/**
 * The order of the checks decides the refusal: first for not being signed in, then for an unknown
 * post, then for somebody else's.
 */
function ownPost(c: Call, id: string) {
  const me = signedIn(c)
  const post = found(c.var.records.posts.get(id), 'Post')
  if (post.authorId !== me.id) throw new Refusal(403, 'This post belongs to somebody else')
  return post
}

posts.put('/posts/:id', async (c) => {
  const post = ownPost(c, c.req.param('id'))
  // Object.assign starts only after readPost has returned, so a refused body never gets that far.
  // It changes the object already in the map, which is why no set follows.
  Object.assign(post, readPost(c, await bodyOf(c), post))
  return ok(c, postView(c, post))
})

posts.delete('/posts/:id', (c) => {
  c.var.records.posts.delete(ownPost(c, c.req.param('id')).id)
  return ok(c)
})

/**
 * Builds the handler for one kind of mark and one direction, where wanted false takes the mark
 * away. The author hears of it only if mark reports a change, so a repeated like that changes
 * nothing stays silent, as do removals and views.
 */
const markPost = (kind: 'likes' | 'favorites' | 'views', wanted: boolean) => (c: Call) => {
  const post = found(c.var.records.posts.get(c.req.param('id') ?? ''), 'Post')
  const { changed, answer } = mark(c, post[kind], wanted)
  if (changed && wanted && kind !== 'views') {
    const me = signedIn(c)
    notify(c.var.records, post.authorId, {
      type: kind === 'likes' ? 'like' : 'favorite',
      title: kind === 'likes' ? `${me.nickname} likes your post` : `${me.nickname} saved your post`,
      message: post.caption,
      targetId: post.id,
      contentType: post.contentType === 'video' ? 'video' : 'image',
      relatedUserId: me.id,
    })
  }
  return answer()
}

posts.post('/posts/:id/like', markPost('likes', true))
posts.post('/posts/:id/unlike', markPost('likes', false))
posts.post('/posts/:id/favorite', markPost('favorites', true))
posts.delete('/posts/:id/favorite', markPost('favorites', false))
posts.post('/posts/:id/viewed', markPost('views', true))

posts.get('/posts/:id/comments', (c) => {
  const { records } = c.var
  const post = found(records.posts.get(c.req.param('id')), 'Post')
  const parent = c.req.query('parentCommentID')
  const withReplies = c.req.query('includeReplies') === 'true'
  const oldestFirst = newestFirst(commentsOn(records, `post:${post.id}`)).reverse()
  // Without parentCommentID the comparison is with null, which leaves the top-level comments; with
  // it, only the direct answers to that comment remain.
  const rows = oldestFirst.filter((comment) => comment.parentId === (parent ?? null))
  // DESC turns the rows round to newest first; any other value leaves the oldest on top.
  return list(c, c.req.query('sortOrder') === 'DESC' ? rows.reverse() : rows, (comment) => ({
    ...commentView(c, comment),
    // The first answer comes along; whoever wants the others asks for them.
    replies: withReplies
      ? repliesTo(records, comment.id)
          .slice(0, 1)
          .map((reply) => commentView(c, reply))
      : [],
  }))
})

posts.post('/posts/:id/comment', async (c) => {
  const post = found(c.var.records.posts.get(c.req.param('id')), 'Post')
  // Whatever is not a video counts as an image here.
  const contentType = post.contentType === 'video' ? 'video' : 'image'
  const comment = await addComment(c, `post:${post.id}`, {
    id: post.authorId,
    target: post.id,
    contentType,
  })
  // Replies are sent empty so that a new comment has the same shape as one from the list.
  return ok(c, { ...commentView(c, comment), replies: [] })
})

/**
 * Uses the same mark as posts do, but sends no notification from here.
 */
const likeComment = (wanted: boolean) => (c: Call) =>
  mark(
    c,
    found(c.var.records.comments.get(c.req.param('id') ?? ''), 'Comment').likes,
    wanted,
  ).answer()

posts.post('/comments/:id/like', likeComment(true))
posts.post('/comments/:id/unlike', likeComment(false))
