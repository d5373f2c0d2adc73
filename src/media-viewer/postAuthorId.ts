import { normalizeIdText } from '#/core/normalizeIdText'
import type { CommunityPost } from '#/data/posts/postTypes'

/** Whose page opens: unlike in lists, an id that is there but blank gives way to the next spelling. */
export const postAuthorId = ({ author, user, ...post }: CommunityPost) =>
  [author?.id, post.authorId, user?.id, post.userId, post.creatorId, post.userID]
    .map(normalizeIdText)
    .find(Boolean) ?? ''
