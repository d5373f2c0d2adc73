import { useMemo, useRef, type RefObject } from 'react'
import { useLocale } from '#/core/language/locale'
import { useSignInGate } from '#/core/session/useSignInGate'
import { currentUserId } from '#/core/session/currentUser'
import { useTexts } from '#/core/language/texts'
import { recordsIn } from '#/core/recordsIn'
import { usePagedList } from '#/core/requests/usePagedList'
import type { Mark } from '#/data/engagement/toggleMark'
import { getGallery, markGalleryItemViewed } from '#/data/gallery/galleryApi'
import { mapGalleryItemToFeed, type GalleryFeedItem } from '#/data/gallery/galleryItem'
import { toggleGalleryFavorite, toggleGalleryLike } from '#/data/gallery/galleryMarks'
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
  const saved = useWallReturn(key && key + currentUserId(), scroller)
  const list = usePagedList<GalleryFeedItem>(
    async ({ page, size, signal }) => {
      const query = { contentType: type, page, size, sort, sourceType: 'generation' }
      const answer = await getGallery(query, { signal })
      const works = recordsIn(answer.data)
      return { ...answer, data: works.map((work) => mapGalleryItemToFeed(work, locale)) }
    },
    key,
    { size: 10, saved },
  )
  useWallLeaving(key && key + currentUserId(), list, scroller)

  const viewed = useRef(new Set<string>())
  const { setItems } = list
  /** The same functions as long as the page is open: cards are drawn anew only for new ones. */
  const actions = useMemo(() => {
    const change = (id: string, patch: (item: GalleryFeedItem) => Partial<GalleryFeedItem>) =>
      setItems((items) =>
        items.map((item) => (item.id === id ? { ...item, ...patch(item) } : item)),
      )
    const showLike = (id: string, isLiked: boolean, likes: number) =>
      change(id, () => ({ isLiked, likes }))
    const showFavorite = (id: string, isFavorited: boolean, favorites: number) =>
      change(id, () => ({ isFavorited, favorites }))
    return {
      showLike,
      showFavorite,
      countComment: (id: string) => change(id, ({ comments }) => ({ comments: comments + 1 })),
      markViewed(id: string) {
        if (viewed.current.has(id)) return
        viewed.current.add(id)
        void markGalleryItemViewed(id)
      },
      async toggleLike({ id, isLiked, likes }: GalleryFeedItem) {
        if (!mayAct()) return
        const show = ({ isOn, count }: Mark) => showLike(id, isOn, count)
        const answer = await toggleGalleryLike(id, { isOn: isLiked, count: likes }, show)
        showFailure(answer, t('loadFailed'))
      },
      async toggleFavorite({ id, isFavorited, favorites }: GalleryFeedItem) {
        if (!mayAct()) return
        const show = ({ isOn, count }: Mark) => showFavorite(id, isOn, count)
        const now = { isOn: isFavorited, count: favorites }
        showFailure(await toggleGalleryFavorite(id, now, show), t('loadFailed'))
      },
    }
  }, [setItems, mayAct, t])

  return { list, ...actions }
}
