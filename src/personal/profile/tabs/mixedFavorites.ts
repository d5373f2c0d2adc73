import { idOf } from '#/core/normalizeIdText'
import { pickLocalizedText } from '#/core/language/pickLocalizedText'
import { trimmedText } from '#/core/readRecord'
import {
  usePostEngagementStore,
  type PostEngagementState,
} from '#/data/engagement/usePostEngagementStore'
import {
  galleryEngagementKey,
  galleryMediaFilesFromMetadata,
  resolveGalleryGenerationId,
  type GalleryFeedItem,
  type GalleryItem,
} from '#/data/gallery/galleryItem'
import {
  communityPostMediaUrls,
  displayMediaKindFromPost,
  resolveCommunityPostMediaList,
} from '#/data/posts/postMedia'
import type { CommunityPost } from '#/data/posts/postTypes'
import type { FavoriteEntry } from '#/data/users/userProfileApi'

/** A post or a work of the works wall that somebody keeps, in the form that list cards read. */
export interface MixedFavoriteItem extends CommunityPost {
  id: string
  kind: 'post' | 'gallery'
  /** The id by which the backend knows it: `id` also tells posts and works apart. */
  sourceId: string
}

function kindOf({ kind, post, gallery }: FavoriteEntry) {
  const named = trimmedText(kind).toLowerCase()
  if (named === 'gallery' || named === 'post') return named
  return post ? 'post' : gallery ? 'gallery' : null
}

const fromPost = (post: CommunityPost, favoritedAt?: string): MixedFavoriteItem => ({
  ...post,
  id: idOf(post),
  sourceId: idOf(post),
  kind: 'post',
  isFavorited: post.isFavorited !== false,
  createdAt: favoritedAt ?? post.createdAt,
  toolName: post.toolName ?? undefined,
})

function fromGallery(item: GalleryItem, locale: string, favoritedAt?: string): MixedFavoriteItem {
  const { mediaMetadata, toolID, toolId, generationID, generationId, prompt, ...rest } = item
  const name = pickLocalizedText(item.toolDisplayName, locale) || (item.toolName ?? '').trim()
  return {
    ...rest,
    id: galleryEngagementKey(item.id),
    sourceId: String(item.id),
    kind: 'gallery',
    title: name,
    toolName: name,
    toolID: toolID ?? toolId ?? undefined,
    prompt: prompt ?? undefined,
    likesCount: item.likesCount ?? 0,
    commentsCount: item.commentsCount ?? 0,
    favoritesCount: item.favoritesCount ?? 0,
    isLiked: Boolean(item.isLiked),
    isFavorited: item.isFavorited !== false,
    mediaFiles: galleryMediaFilesFromMetadata(mediaMetadata),
    createdAt: favoritedAt ?? item.createdAt,
    generationID: resolveGalleryGenerationId(item) ?? generationID ?? generationId ?? undefined,
  }
}

/** One entry of the favourites; some backends send bare posts. What cannot be read gives nothing. */
export function readMixedFavorite(
  entry: FavoriteEntry | null,
  locale: string,
): MixedFavoriteItem[] {
  if (!entry) return []
  const { post, gallery, favoritedAt } = entry
  switch (kindOf(entry)) {
    case 'gallery':
      return gallery ? [fromGallery(gallery, locale, favoritedAt)] : []
    case 'post':
      return post ? [fromPost(post, favoritedAt)] : []
    default:
      return idOf(entry) && !gallery ? [fromPost(entry)] : []
  }
}

/** Let go of in a viewer: the server lists it no longer, but it may come back. */
export const isLetGo = (
  { id }: MixedFavoriteItem,
  patches: PostEngagementState['patches'] = usePostEngagementStore.getState().patches,
) => patches[id]?.isFavorited === false

/** The favourites as they are by now: what has been let go of in a viewer is gone, and may come back. */
export const currentFavorites = (
  items: MixedFavoriteItem[],
  patches: PostEngagementState['patches'],
) =>
  items.flatMap((item) => {
    if (isLetGo(item, patches)) return []
    const patch = patches[item.id]
    return patch ? [{ ...item, ...patch }] : [item]
  })

export const isGalleryVideo = (item: MixedFavoriteItem) =>
  item.kind === 'gallery' &&
  (displayMediaKindFromPost(item) === 'video' || item.contentType?.toLowerCase() === 'video')

const textOf = (id: unknown) => (id == null ? undefined : String(id))

/** A kept work as the viewers of the works wall take it. */
export function favoriteToGalleryFeedItem(item: MixedFavoriteItem): GalleryFeedItem {
  const [file] = resolveCommunityPostMediaList(item)
  const { src, cover } = file ? communityPostMediaUrls(file) : { src: '', cover: '' }
  const isVideo = isGalleryVideo(item)
  return {
    id: item.sourceId,
    title: (item.toolName || item.title || '').trim(),
    prompt: item.prompt,
    likes: item.likesCount ?? 0,
    comments: Number(item.commentsCount ?? 0),
    favorites: Number(item.favoritesCount ?? 0),
    isLiked: Boolean(item.isLiked),
    isFavorited: item.isFavorited !== false,
    isVideo,
    mimeType: file?.mimeType || (isVideo ? 'video/mp4' : 'image/jpeg'),
    mediaSrc: src || cover,
    mediaCover: cover || undefined,
    cover: cover || src,
    toolId: textOf(item.toolID),
    generationId: textOf(item.generationID),
  }
}
