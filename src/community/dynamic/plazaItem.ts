import { normalizeIdText } from '#/core/normalizeIdText'
import { pickLocalizedText } from '#/core/language/pickLocalizedText'
import { postAuthor } from '#/data/posts/postAuthor'
import {
  communityPostMediaUrls,
  primaryMediaMimeTypeForPreview,
  resolveCommunityPostMediaList,
} from '#/data/posts/postMedia'
import type { CommunityPost, CommunityTag } from '#/data/posts/postTypes'

/** A post of the plaza, no larger than its card: whole lists of them are kept for the way back. */
export interface PlazaFeedItem {
  id: string
  authorId: string
  contentType: string
  mediaSrc: string
  mediaCover?: string
  previewMimeType: string
  description: string
  author: string
  authorAvatar: string
  comments: number
  tags: string[]
}

const mimeTypes: Partial<Record<string, string>> = { video: 'video/mp4', audio: 'audio/mpeg' }

/** Simplified Chinese stands in for a missing text, then English. */
const localized = (texts: CommunityTag['displayName'], locale: string) =>
  pickLocalizedText(texts, locale, ['zh-hans', 'en'])

export const tagLabel = (tag: CommunityTag | string, locale: string) =>
  typeof tag === 'string' ? tag : localized(tag.displayName, locale) || (tag.name ?? '')

export function toPlazaFeedItem(post: CommunityPost, locale: string): PlazaFeedItem {
  const [file] = resolveCommunityPostMediaList(post)
  const { src, cover } = file ? communityPostMediaUrls(file) : { src: '', cover: '' }
  const contentType = post.contentType ?? ''
  const author = postAuthor(post)
  return {
    id: normalizeIdText(post.id),
    authorId: author.id,
    contentType,
    mediaSrc: src,
    mediaCover: cover || undefined,
    previewMimeType:
      primaryMediaMimeTypeForPreview(post) || (mimeTypes[contentType] ?? 'image/jpeg'),
    description: (post.content ?? '').trim() || localized(post.toolDisplayName, locale),
    author: author.name,
    authorAvatar: author.avatar,
    comments: Number(post.commentsCount) || 0,
    tags: (post.tags ?? [])
      .filter(Boolean)
      .map((tag) => tagLabel(tag, locale))
      .filter(Boolean),
  }
}

/** What cards and viewers read of a post. */
export const postOfItem = (item: PlazaFeedItem): CommunityPost => ({
  id: item.id,
  author: { id: item.authorId, nickname: item.author, avatar: item.authorAvatar },
  tags: item.tags,
  mediaFiles: [
    { fileURL: item.mediaSrc, coverURL: item.mediaCover, mimeType: item.previewMimeType },
  ],
})
