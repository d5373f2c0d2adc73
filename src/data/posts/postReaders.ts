import { normalizeIdText } from '#/core/normalizeIdText'
import { normalizeImageUrl } from '#/core/normalizeImageUrl'
import { pickLocalizedText } from '#/core/pickLocalizedText'
import type { CommunityPost, CommunityTag } from './postTypes'

/** Who made a post, whichever of its spellings a list uses; "" for what is unknown. */
export function postAuthor(post: CommunityPost) {
  const { author, user, authorId, userId, creatorId, userID } = post
  return {
    id: normalizeIdText(author?.id ?? authorId ?? user?.id ?? userId ?? creatorId ?? userID),
    name: author?.nickname || author?.username || user?.nickname || user?.username || '',
    avatar: normalizeImageUrl(author?.avatar || user?.avatar || post.userAvatar || post.avatar),
  }
}

/** The AI tool that a post was made with; "" when it names none. */
export const postToolId = ({ generation, ...post }: CommunityPost) =>
  normalizeIdText(
    post.toolID ??
      post.toolId ??
      post.aiToolId ??
      post.aiToolID ??
      generation?.toolID ??
      generation?.aiTool?.id,
  )

/** A topic's name for people; "" where the record has none. */
export const tagLabel = (tag: CommunityTag, locale: string) =>
  pickLocalizedText(tag.displayName, locale) || tag.name || ''
