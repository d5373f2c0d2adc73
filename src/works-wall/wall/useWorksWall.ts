import { useMemo, useRef, type RefObject } from 'react'
import { useLocale } from '#/core/language/locale'
import { useSignInGate } from '#/core/session/useSignInGate'
import { currentUserId } from '#/core/session/currentUser'
import { useTexts } from '#/core/language/texts'
import { usePagedList } from '#/core/requests/usePagedList'
import { getGallery, markGalleryItemViewed } from '#/data/gallery/galleryApi'
import { mapGalleryItemToFeed, type GalleryFeedItem } from '#/data/gallery/galleryItem'
import {
  toggleGalleryFavorite,
  toggleGalleryLike,
  useGalleryMarks,
} from '#/data/gallery/galleryMarks'
import { showFailure } from '#/ui/feedback'
import type { useWallFilter } from './useWallFilter'
import { useWallLeaving, useWallReturn } from './useWallReturn'

/** The works that the filter lets through, and what people do to them. */
export function useWorksWall(
  { type, sort, isKnown }: ReturnType<typeof useWallFilter>,
  scroller: RefObject<HTMLElement | null>,
) {
  const locale = useLocale()
  const t = useTexts('worksWall')
  const mayAct = useSignInGate()
  const key = isKnown ? JSON.stringify([type, sort, locale]) : null
  const left = useWallReturn(key && key + currentUserId(), scroller)
  const list = usePagedList<GalleryFeedItem>(
    async ({ page, size, signal }) => {
      const query = { contentType: type, page, size, sort, sourceType: 'generation' }
      const answer = await getGallery(query, { signal })
      const works = answer.data ?? []
      return { ...answer, data: works.map((work) => mapGalleryItemToFeed(work, locale)) }
    },
    key,
    { size: 10, saved: left?.list },
  )
  useWallLeaving(key && key + currentUserId(), list, scroller)

  const viewed = useRef(new Set<string>())
  const { setItems } = list
  useGalleryMarks(setItems, left?.savedAt)
  /** The same functions as long as the page is open: cards are drawn anew only for new ones. */
  const actions = useMemo(
    () => ({
      countComment: (id: string) =>
        setItems((items) =>
          items.map((item) => (item.id === id ? { ...item, comments: item.comments + 1 } : item)),
        ),
      markViewed(id: string) {
        if (viewed.current.has(id)) return
        viewed.current.add(id)
        void markGalleryItemViewed(id)
      },
      async toggleLike({ id, isLiked, likes }: GalleryFeedItem) {
        if (!mayAct()) return
        const now = { isOn: isLiked, count: likes }
        showFailure(await toggleGalleryLike(id, now), t('loadFailed'))
      },
      async toggleFavorite({ id, isFavorited, favorites }: GalleryFeedItem) {
        if (!mayAct()) return
        const now = { isOn: isFavorited, count: favorites }
        showFailure(await toggleGalleryFavorite(id, now), t('loadFailed'))
      },
    }),
    [setItems, mayAct, t],
  )

  return { list, ...actions }
}
