import { useCallback, useRef, type RefObject } from 'react'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { currentUserId } from '#/core/session/currentUser'
import { usePagedList } from '#/core/requests/usePagedList'
import { getGallery, markGalleryItemViewed } from '#/data/gallery/galleryApi'
import { mapGalleryItemToFeed, type GalleryFeedItem } from '#/data/gallery/galleryItem'
import { useWorkActions } from '#/data/gallery/galleryMarks'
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
  const markViewed = useCallback((id: string) => {
    if (viewed.current.has(id)) return
    viewed.current.add(id)
    void markGalleryItemViewed(id)
  }, [])
  const actions = useWorkActions({
    setItems: list.setItems,
    keptAt: left?.savedAt,
    onAnswer: (answer) => showFailure(answer, t('loadFailed')),
  })
  return { list, markViewed, ...actions }
}
