import { useMemo } from 'react'
import { isInDoubt, type ApiResponse } from '#/core/http/apiResponse'
import { useSignInGate } from '#/core/session/useSignInGate'
import { useStableCallback } from '#/core/useStableCallback'
import {
  announceMark,
  useMarkChanges,
  type Mark,
  type MarkChange,
} from '#/data/engagement/markChanges'
import { cardPatchOf, patchOf, toggleMark, type ItemPatch } from '#/data/engagement/toggleMark'
import { syncPostEngagementPatch } from '#/data/engagement/usePostEngagementStore'
import {
  favoriteGalleryItem,
  getGalleryFavoriteStatus,
  getGalleryItemById,
  likeGalleryItem,
  unfavoriteGalleryItem,
  unlikeGalleryItem,
} from './galleryApi'
import { galleryEngagementKey, type GalleryFeedItem } from './galleryItem'

/** Whether a change is under way: `useIsSending(galleryLikeKey(id))`. */
export const galleryLikeKey = (id: string) => `like:${galleryEngagementKey(id)}`
export const galleryFavoriteKey = (id: string) => `favorite:${galleryEngagementKey(id)}`

export const toggleGalleryLike = (id: string, now: Mark) =>
  toggleMark({
    kind: 'like',
    id: galleryEngagementKey(id),
    now,
    isShared: true,
    send: (isOn) => (isOn ? likeGalleryItem : unlikeGalleryItem)(id),
  })

/** The same for a favourite, whose new total the server may know better. */
export async function toggleGalleryFavorite(id: string, now: Mark) {
  const key = galleryEngagementKey(id)
  const answer = await toggleMark({
    kind: 'favorite',
    id: key,
    now,
    isShared: true,
    send: (isOn) => (isOn ? favoriteGalleryItem : unfavoriteGalleryItem)(id),
  })
  const total = answer.success ? answer.data?.favoritesCount : null
  if (total != null) {
    const count = Math.max(0, Number(total) || 0)
    announceMark({ kind: 'favorite', id: key, isOn: !now.isOn, count })
    syncPostEngagementPatch(key, { favoritesCount: count })
  }
  return answer
}

/** For `useMarksAfterSignIn`. */
export async function readGalleryMarks(itemId: string): Promise<(MarkChange | null)[]> {
  const answer = await getGalleryItemById(itemId)
  const item = answer.data
  if (!item) return isInDoubt(answer) ? [null] : []
  const id = galleryEngagementKey(itemId)
  // Some backends tell it apart from the record.
  const kept = item.isFavorited == null ? await getGalleryFavoriteStatus(itemId) : answer
  const isOn = Boolean(kept.data?.isFavorited)
  const count = kept.data?.favoritesCount ?? item.favoritesCount ?? 0
  return [
    { kind: 'like', id, isOn: Boolean(item.isLiked), count: item.likesCount ?? 0 },
    isInDoubt(kept) ? null : { kind: 'favorite', id, isOn, count },
  ]
}

/** Tells how an item is marked from now on, wherever that was done. */
export function useGalleryMark(id: string, onChange: (patch: ItemPatch) => void) {
  useMarkChanges((change) => {
    if (change.id === galleryEngagementKey(id)) onChange(patchOf(change))
  })
}

interface WorkList {
  setItems: (change: (works: GalleryFeedItem[]) => GalleryFeedItem[]) => void
  /** When the list was left, if it is an earlier one. */
  keptAt?: number
  /** Told how a like or a favourite went. */
  onAnswer: (answer: ApiResponse) => void
}

/**
 * Keeps the works of a list as people last marked them, wherever that was done. Gives what can be done
 * to them: the same functions as long as the list is there.
 */
export function useWorkActions({ setItems, keptAt, onAnswer }: WorkList) {
  const mayAct = useSignInGate()
  const tell = useStableCallback(onAnswer)
  useMarkChanges((change) => {
    const patch = cardPatchOf(change)
    if (!patch) return
    const isMeant = ({ id }: GalleryFeedItem) => galleryEngagementKey(id) === change.id
    setItems((items) => items.map((item) => (isMeant(item) ? { ...item, ...patch } : item)))
  }, keptAt)
  return useMemo(
    () => ({
      async toggleLike({ id, isLiked, likes }: GalleryFeedItem) {
        if (mayAct()) tell(await toggleGalleryLike(id, { isOn: isLiked, count: likes }))
      },
      async toggleFavorite({ id, isFavorited, favorites }: GalleryFeedItem) {
        if (mayAct()) tell(await toggleGalleryFavorite(id, { isOn: isFavorited, count: favorites }))
      },
    }),
    [mayAct, tell],
  )
}
