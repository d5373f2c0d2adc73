import { toggleMark, type Mark } from '#/data/engagement/toggleMark'
import { syncPostEngagementPatch } from '#/data/engagement/usePostEngagementStore'
import {
  favoriteGalleryItem,
  likeGalleryItem,
  unfavoriteGalleryItem,
  unlikeGalleryItem,
} from './galleryApi'
import { galleryEngagementKey } from './galleryItem'

/** Whether a change is under way: `useIsSending(galleryLikeKey(id))`. */
export const galleryLikeKey = (id: string) => `like:${galleryEngagementKey(id)}`
export const galleryFavoriteKey = (id: string) => `favorite:${galleryEngagementKey(id)}`

/** `show` writes the mark where it is seen, also when it is taken back. */
export function toggleGalleryLike(id: string, now: Mark, show: (mark: Mark) => void) {
  const key = galleryEngagementKey(id)
  return toggleMark({
    kind: 'like',
    id: key,
    now,
    show,
    sharedKey: key,
    send: (isOn) => (isOn ? likeGalleryItem : unlikeGalleryItem)(id),
  })
}

/** The same for a favourite, whose new total the server may know better. */
export async function toggleGalleryFavorite(id: string, now: Mark, show: (mark: Mark) => void) {
  const key = galleryEngagementKey(id)
  const answer = await toggleMark({
    kind: 'favorite',
    id: key,
    now,
    show,
    sharedKey: key,
    send: (isOn) => (isOn ? favoriteGalleryItem : unfavoriteGalleryItem)(id),
  })
  const total = answer.success ? answer.data?.favoritesCount : null
  if (total != null) {
    const count = Math.max(0, Number(total) || 0)
    show({ isOn: !now.isOn, count })
    syncPostEngagementPatch(key, { favoritesCount: count })
  }
  return answer
}
