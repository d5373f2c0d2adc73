import type { GalleryFeedItem } from '#/data/gallery/galleryItem'
import type { ShortVideoFeedItem } from '#/short-video/feed/shortVideoItem'

/** A work as a slide: nobody stands behind it, so the tool that made it takes the place of a name. */
export function galleryFeedItemToShortVideoItem(item: GalleryFeedItem): ShortVideoFeedItem {
  const { id, title, prompt = '', toolId, generationId } = item
  const { likes, favorites, comments, isLiked, isFavorited } = item
  return {
    ...{ id, generationId, likes, favorites, comments, isLiked, isFavorited },
    videoSrc: item.mediaSrc,
    mediaType: 'video',
    authorNickname: title,
    caption: prompt,
    title: '',
    toolId: toolId || null,
    tags: [],
  }
}
