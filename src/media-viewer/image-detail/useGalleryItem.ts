import { useCallback, useEffect, useRef } from 'react'
import { useCurrentUserId } from '#/core/session/currentUser'
import { unlessChanged } from '#/core/requests/optimistic'
import { useAnswer } from '#/core/requests/useAnswer'
import {
  getGalleryFavoriteStatus,
  getGalleryItemById,
  markGalleryItemViewed,
} from '#/data/gallery/galleryApi'
import type { GalleryItem } from '#/data/gallery/galleryItem'

/** Gives what it changes about a record that does not say whether it is a favourite. */
async function readFavorite(id: string) {
  const { success, data: status } = await getGalleryFavoriteStatus(id)
  return ({ favoritesCount }: GalleryItem): Partial<GalleryItem> =>
    success && status
      ? {
          isFavorited: Boolean(status.isFavorited),
          favoritesCount: status.favoritesCount ?? favoritesCount,
        }
      : {}
}

/** A work as the signed-in person sees it, who has then seen it. */
export function useGalleryItem(id: string) {
  const userId = useCurrentUserId()
  const { data, loading, setData, reload } = useAnswer<GalleryItem>(
    (signal) =>
      unlessChanged(async () => {
        const answer = await getGalleryItemById(id, { signal })
        const item = answer.data
        // A picture that is there already keeps its heart until all of its marks are known.
        if (!data || !userId || !item || item.isFavorited != null) return answer
        return { ...answer, data: { ...item, ...(await readFavorite(id))(item) } }
      }),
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
    void readFavorite(id).then((patch) => {
      if (!isGone) change(id, patch)
    })
    return () => {
      isGone = true
    }
  }, [isUnknown, id, change])

  return { item: data, isLoading, change, reload }
}
