/*
 * Joins a post with its author, tool, tags and comment count from the records, and adds whether
 * the caller likes or favorites it, which is false for guests. Tag ids that lead to no tag are
 * dropped. Optional fields such as episodeNumber are left out of the answer instead of being sent
 * as null.
 */
import type { Call } from '../context'
import { commentsOn } from '../community/comments'
import { iso } from '../envelope'
import { countOf, type Post, type Tag } from '../records'
import { mediaView } from './media'
import { authorView } from './user'

/**
 * Only the share of the views is rounded: 10 likes, 4 favorites and 50 views give 20 + 12 + 3 =
 * 35, and fewer than 10 views add nothing.
 */
export const hotScoreOf = ({ likes, favorites, views }: Post) =>
  countOf(likes) * 2 + countOf(favorites) * 3 + Math.round(countOf(views) / 20)

export function postView(c: Call, post: Post) {
  const { records, me } = c.var
  const author = records.users.get(post.authorId)
  const tool = post.toolId === null ? undefined : records.tools.get(post.toolId)
  // The first medium stands for the whole post. Without media this is 0, which leaves duration
  // out; 7.4 gives '00:07'.
  const seconds = post.media[0]?.seconds ?? 0
  return {
    id: post.id,
    caption: post.caption,
    content: post.caption,
    title: '',
    contentType: post.contentType === 'carousel' ? 'image' : post.contentType,
    visibility: post.visibility,
    status: post.transcoding ? 'transcoding' : 'published',
    mediaFiles: post.media.map((media) => mediaView(c, media)),
    author: author && authorView(c, author),
    tags: post.tagIds
      .map((id) => records.tags.get(id))
      .filter((tag): tag is Tag => tag !== undefined)
      .map(({ id, name, displayName, scope, createdBy }) => ({
        id,
        name,
        displayName,
        scope,
        ...(createdBy !== null && { createdBy }),
      })),
    likesCount: countOf(post.likes),
    commentsCount: commentsOn(records, `post:${post.id}`).length,
    favoritesCount: countOf(post.favorites),
    viewsCount: countOf(post.views),
    hotScore: hotScoreOf(post),
    isLiked: me !== null && post.likes.by.has(me.id),
    isFavorited: me !== null && post.favorites.by.has(me.id),
    createdAt: iso(post.createdAt),
    ...(post.toolId !== null && { toolID: post.toolId, toolDisplayName: tool?.displayName }),
    ...(post.generationId !== null && {
      generationID: post.generationId,
      generation: { id: post.generationId, toolID: post.toolId, aiTool: { id: post.toolId } },
    }),
    ...(seconds > 0 && { duration: `00:${String(Math.round(seconds)).padStart(2, '0')}` }),
    ...(post.episodeNumber !== null && { episodeNumber: post.episodeNumber }),
  }
}
