import { useMemo } from 'react'
import { useTexts } from '#/core/language/texts'
import { useSignInGate } from '#/core/session/useSignInGate'
import type { GalleryFeedItem } from '#/data/gallery/galleryItem'
import {
  toggleGalleryFavorite,
  toggleGalleryLike,
  useGalleryMarks,
} from '#/data/gallery/galleryMarks'
import { showFailure } from '#/ui/feedback'

type SetWorks = (change: (works: GalleryFeedItem[]) => GalleryFeedItem[]) => void

/**
 * What people do to the works of a list. The same functions as long as the list is there: cards are
 * drawn anew only for new ones. `keptAt`: when the list was left, if it is an earlier one.
 */
export function useWorkActions(setWorks: SetWorks, keptAt?: number) {
  const t = useTexts('worksWall')
  const mayAct = useSignInGate()
  useGalleryMarks(setWorks, keptAt)
  return useMemo(
    () => ({
      countComment: (id: string) =>
        setWorks((works) =>
          works.map((work) => (work.id === id ? { ...work, comments: work.comments + 1 } : work)),
        ),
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
    [setWorks, mayAct, t],
  )
}
