import { formatUrl } from '#/core/addresses/formatUrl'
import { guessMimeTypeFromUrl } from '#/core/mediaTypes'
import { idOf, type RecordId } from '#/core/normalizeIdText'
import { listReader, readLocaleMap, recordReader, trimmedText } from '#/core/readRecord'
import { pickLocalizedText, type LocaleMap } from '#/core/language/pickLocalizedText'
import { readMediaFile } from '#/data/posts/postReaders'
import type { MediaFile } from '#/data/posts/postTypes'

/** A public AI generation on the works wall; not a post. */
export interface GalleryItem {
  id: RecordId
  /** "video" in any letter case; all else is a picture. */
  contentType?: string
  sourceType?: string
  sourceID?: RecordId | null
  generationID?: RecordId | null
  generationId?: RecordId | null
  toolID?: RecordId | null
  toolId?: RecordId | null
  toolName?: string | null
  toolDisplayName?: LocaleMap | null
  prompt?: string | null
  mediaMetadata?: (MediaFile | null)[] | null
  likesCount?: number | null
  commentsCount?: number | null
  favoritesCount?: number | null
  isLiked?: boolean
  /** Missing means unknown: the favourite status can be asked for. */
  isFavorited?: boolean
  createdAt?: string
}

/** A gallery item as cards and viewers show it. */
export interface GalleryFeedItem {
  id: string
  cover: string
  title: string
  likes: number
  comments: number
  favorites: number
  isLiked: boolean
  isFavorited: boolean
  isVideo: boolean
  mediaSrc: string
  mediaCover?: string
  mimeType: string
  toolId?: string
  generationId?: string
  prompt?: string
}

export const readGalleryItem = recordReader<GalleryItem>({
  texts: ['contentType', 'sourceType', 'toolName', 'prompt', 'createdAt'],
  counts: ['likesCount', 'commentsCount', 'favoritesCount'],
  others: { toolDisplayName: readLocaleMap, mediaMetadata: listReader(readMediaFile) },
})

/** Where likes and favourites of a gallery item are kept, apart from those of posts. */
export const galleryEngagementKey = (id: RecordId) => `gallery:${id}`

export function resolveGalleryGenerationId(item: GalleryItem): string | undefined {
  const isGeneration = trimmedText(item.sourceType).toLowerCase() === 'generation'
  return trimmedText(item.generationID) || (isGeneration && trimmedText(item.sourceID)) || undefined
}

export function galleryMediaFilesFromMetadata(list: unknown): MediaFile[] {
  if (!Array.isArray(list)) return []
  return (list as (MediaFile | null)[]).flatMap((entry) => {
    const [file, cover] = [trimmedText(entry?.fileURL), trimmedText(entry?.coverURL)]
    if (!entry || !(file || cover)) return []
    const { id, fileName, fileSize, mimeType, duration } = entry
    return {
      id,
      fileURL: formatUrl(file || cover),
      coverURL: cover ? formatUrl(cover) : undefined,
      ...{ fileName, fileSize, mimeType, duration },
    }
  })
}

export function mapGalleryItemToFeed(item: GalleryItem, locale: string): GalleryFeedItem {
  const entry = item.mediaMetadata?.[0]
  const [file, cover] = [trimmedText(entry?.fileURL), trimmedText(entry?.coverURL)]
  const mediaSrc = formatUrl(file || cover)
  const isVideo = trimmedText(item.contentType).toLowerCase() === 'video'
  return {
    id: idOf(item),
    cover: formatUrl(cover || file),
    title: pickLocalizedText(item.toolDisplayName, locale) || trimmedText(item.toolName),
    likes: item.likesCount ?? 0,
    comments: item.commentsCount ?? 0,
    favorites: item.favoritesCount ?? 0,
    isLiked: Boolean(item.isLiked),
    isFavorited: Boolean(item.isFavorited),
    isVideo,
    mediaSrc,
    mediaCover: cover ? formatUrl(cover) : undefined,
    mimeType:
      trimmedText(entry?.mimeType) ||
      guessMimeTypeFromUrl(mediaSrc) ||
      (isVideo ? 'video/mp4' : 'image/jpeg'),
    toolId: item.toolID == null ? undefined : String(item.toolID),
    generationId: resolveGalleryGenerationId(item),
    prompt: trimmedText(item.prompt) || undefined,
  }
}
