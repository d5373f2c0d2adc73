import { normalizeIdText } from '#/core/normalizeIdText'
import { normalizeImageUrl } from '#/core/addresses/normalizeImageUrl'
import type { CommunityPost } from './postTypes'

/** Who made a post, whichever of its spellings a list uses; "" for what is unknown. */
export function postAuthor(post: CommunityPost) {
  const { author, user, authorId, userId, creatorId, userID } = post
  const ids = [author?.id, authorId, user?.id, userId, creatorId, userID]
  return {
    id: ids.map(normalizeIdText).find(Boolean) ?? '',
    name: author?.nickname || author?.username || user?.nickname || user?.username || '',
    avatar: normalizeImageUrl(author?.avatar || user?.avatar || post.userAvatar || post.avatar),
  }
}
