import { cutText } from '#/core/format/cutText'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'
import { buildUploadItemFromPresetUrl } from '#/data/files/mediaUploadItem'
import type { CommunityPost } from '#/data/posts/postTypes'
import { resolvePublishPostMediaList } from './media/publishMedia'
import type { PublishEntry } from './publishEntry'
import { extractTagIdsFromPost } from './tags/publishTags'

/**
 * What a person fills in. The compiler asks for a new field in `newForm` and `formOf`; add it also to
 * `PublishDraft` and `applyPublishDraft`, which bring it back, and to `post` in `usePublishing.ts`.
 */
export interface PublishForm {
  caption: string
  visibility: 'public' | 'private'
  selectedTagIDs: string[]
  /** The tag that enters the post into it; "" for none, undefined until there was a choice. */
  selectedCompetition: string | undefined
  /** In the order in which the post shows them. */
  uploadedMediaList: MediaUploadItem[]
}

const CAPTION_LIMIT = 500

export const clipCaption = (text: string) => cutText(text, CAPTION_LIMIT)

export const newForm = ({ presetUrl, presetKind, postId }: PublishEntry): PublishForm => ({
  caption: '',
  visibility: 'public',
  selectedTagIDs: [],
  selectedCompetition: undefined,
  uploadedMediaList:
    presetUrl && !postId ? [buildUploadItemFromPresetUrl(presetUrl, presetKind)] : [],
})

/** The form of a published post. Which of its tags is a competition's shows later. */
export const formOf = (post: CommunityPost): PublishForm => ({
  caption: (post.content || post.caption || '').trim(),
  visibility: post.visibility?.toLowerCase() === 'private' ? 'private' : 'public',
  selectedTagIDs: extractTagIdsFromPost(post),
  selectedCompetition: '',
  uploadedMediaList: resolvePublishPostMediaList(post),
})
