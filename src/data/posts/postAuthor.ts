import { normalizeIdText } from '#/core/normalizeIdText'
import { normalizeImageUrl } from '#/core/normalizeImageUrl'
import type { CommunityPost } from './postTypes'

/** Who made a post, whichever of its spellings a list uses; "" for what is unknown. */
export function postAuthor(post: CommunityPost) {
  const { author, user, authorId, userId, creatorId, userID } = post
  return {
    id: normalizeIdText(author?.id ?? authorId ?? user?.id ?? userId ?? creatorId ?? userID),
    name: author?.nickname || author?.username || user?.nickname || user?.username || '',
    avatar: normalizeImageUrl(author?.avatar || user?.avatar || post.userAvatar || post.avatar),
  }
}
