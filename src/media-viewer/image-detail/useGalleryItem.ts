import { useCallback, useEffect, useRef } from 'react'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useAnswer } from '#/core/requests/useAnswer'
import {
  getGalleryFavoriteStatus,
  getGalleryItemById,
  markGalleryItemViewed,
} from '#/data/gallery/galleryApi'
import type { GalleryItem } from '#/data/gallery/galleryItem'

/** A work as the signed-in person sees it, who has then seen it. */
export function useGalleryItem(id: string) {
  const userId = useCurrentUserId()
  const { data, loading, setData, reload } = useAnswer(
    (signal) => getGalleryItemById(id, { signal }),
    id ? JSON.stringify([id, userId]) : null,
    // Signing in asks anew, for that person's own marks; the picture stays.
    (before) => (String(before?.id) === id ? before : null),
  )
  const isLoading = id !== '' && loading && !data

  /** Changes the record unless another one is open by now. */
  const change = useCallback(
    (itemId: string, patch: (item: GalleryItem) => Partial<GalleryItem>) =>
      setData((item) => (String(item.id) === itemId ? { ...item, ...patch(item) } : item)),
    [setData],
  )

  const viewed = useRef(new Set<string>())
  const isThere = data !== null && !loading
  useEffect(() => {
    if (!isThere || !userId || viewed.current.has(id)) return
    viewed.current.add(id)
    void markGalleryItemViewed(id)
  }, [isThere, userId, id])

  const isUnknown = isThere && userId !== '' && data.isFavorited == null
  useEffect(() => {
    if (!isUnknown) return
    let isGone = false
    void getGalleryFavoriteStatus(id).then(({ success, data: status }) => {
      if (isGone || !success || !status) return
      change(id, ({ favoritesCount }) => ({
        isFavorited: Boolean(status.isFavorited),
        favoritesCount: status.favoritesCount ?? favoritesCount,
      }))
    })
    return () => {
      isGone = true
    }
  }, [isUnknown, id, change])

  return { item: data, isLoading, change, reload }
}
