/*
 * Shapes a tag for the client and sums up the posts that postsUnder finds for it; without posts
 * both totals are 0. createdBy is left out when it is null, and summary repeats the English
 * description.
 */
import type { Call } from '../context'
import { absolute } from '../media'
import { postsUnder } from '../community/posts'
import { countOf, type Tag } from '../records'

export function tagView(c: Call, tag: Tag) {
  const posts = postsUnder(c.var.records, tag.id)
  return {
    id: tag.id,
    name: tag.name,
    displayName: tag.displayName,
    description: tag.description,
    summary: tag.description.en,
    image: absolute(c, tag.image),
    postsCount: posts.length,
    totalViews: posts.reduce((sum, post) => sum + countOf(post.views), 0),
    scope: tag.scope,
    ...(tag.createdBy !== null && { createdBy: tag.createdBy }),
  }
}
