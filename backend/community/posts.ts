import type { Call } from '../context'
import { list } from '../envelope'
import type { Post, Records } from '../records'
import { postView } from '../views/post'

export const newestFirst = <Row extends { createdAt: number; id: string }>(rows: Iterable<Row>) =>
  [...rows].sort((a, b) => b.createdAt - a.createdAt || Number(b.id) - Number(a.id))

/** What everybody may see; of a series only its first part, the others follow in the series. */
export const publicPosts = (records: Records) =>
  newestFirst(records.posts.values()).filter(
    (post) => post.visibility === 'public' && (post.episodeNumber ?? 1) === 1,
  )

export const postsUnder = (records: Records, tagId: string) =>
  [...records.posts.values()].filter(
    (post) => post.visibility === 'public' && post.tagIds.includes(tagId),
  )

const isKind = (post: Post, kind: string | undefined) =>
  !kind || post.contentType === kind || (kind === 'image' && post.contentType === 'carousel')

/**
 * A list of posts as every feed answers it. A player that opens on one post first asks the same list
 * for that post alone: by "id", or by "postid" where "id" means something else.
 */
export function feed(c: Call, posts: Post[], startKey: 'id' | 'postid' = 'id') {
  const start = c.req.query(startKey)
  const kind = c.req.query('contentType')
  const rows = posts.filter((post) => (start ? post.id === start : isKind(post, kind)))
  return list(c, rows, (post) => postView(c, post))
}
