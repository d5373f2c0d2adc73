import { useCallback, useRef } from 'react'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { getGallery, markGalleryItemViewed } from '#/data/gallery/galleryApi'
import { useMarksAfterSignIn } from '#/data/engagement/useMarksAfterSignIn'
import { mapGalleryItemToFeed, type GalleryFeedItem } from '#/data/gallery/galleryItem'
import { readGalleryMarks, useWorkActions } from '#/data/gallery/galleryMarks'
import { showFailure } from '#/ui/feedback'
import { placeInView } from '#/ui/lists/placeInView'
import { useKeptList } from '#/ui/lists/useKeptList'
import type { useWallFilter } from './useWallFilter'

/** The works that the filter lets through, and what people do to them. */
export function useWorksWall({ type, sort, isKnown }: ReturnType<typeof useWallFilter>) {
  const locale = useLocale()
  const t = useTexts('worksWall')
  const list = useKeptList<GalleryFeedItem>(
    async ({ page, size, signal }) => {
      const query = { contentType: type, page, size, sort, sourceType: 'generation' }
      const answer = await getGallery(query, { signal })
      const works = answer.data ?? []
      return { ...answer, data: works.map((work) => mapGalleryItemToFeed(work, locale)) }
    },
    isKnown ? JSON.stringify([type, sort, locale]) : null,
    { size: 10, staysAsLeft: true },
  )

  useMarksAfterSignIn({
    items: list.items,
    read: readGalleryMarks,
    inView: () => placeInView(list.end.current, list.items.length),
    marksOf: list.marksOf,
  })

  const viewed = useRef(new Set<string>())
  const markViewed = useCallback((id: string) => {
    if (viewed.current.has(id)) return
    viewed.current.add(id)
    void markGalleryItemViewed(id)
  }, [])
  const actions = useWorkActions({
    setItems: list.setItems,
    keptAt: list.keptAt,
    onAnswer: (answer) => showFailure(answer, t('loadFailed')),
  })
  return { list, markViewed, ...actions }
}
