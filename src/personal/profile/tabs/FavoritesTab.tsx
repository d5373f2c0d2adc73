/*
 * Shows kept posts and kept works in one waterfall and sends a press to the fitting viewer. The
 * loaded list first goes through currentFavorites together with the engagement patches, and
 * drawing, counting and opening all use that result and not list.items. Gallery items are handed
 * to the parent, and other items open in the media viewer.
 */
import { useCallback, useMemo, type RefObject } from 'react'
import { useOpenCommunityMediaViewer } from '#/community/useOpenCommunityMediaViewer'
import { useLocale } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import type { PagedList } from '#/core/requests/usePagedList'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useStableCallback } from '#/core/useStableCallback'
import { usePostEngagementStore } from '#/data/engagement/usePostEngagementStore'
import { postAuthor } from '#/data/posts/postAuthor'
import type { CommunityPost } from '#/data/posts/postTypes'
import { PagedItems } from '#/ui/lists/PagedItems'
import type { OpenedFavorite } from './FavoriteViewer'
import {
  currentFavorites,
  favoriteToGalleryFeedItem,
  isGalleryVideo,
  type MixedFavoriteItem,
} from './mixedFavorites'
import { PersonalPostWaterfall } from './PersonalPostWaterfall'

interface Props {
  list: PagedList<MixedFavoriteItem>
  viewerBackTo: string
  rootRef: RefObject<Element | null>
  /** Works of the works wall open over this page, posts in the media viewer. */
  onOpenWork: (opened: OpenedFavorite) => void
}

/** What the signed-in person keeps: posts and works of the works wall. */
export function FavoritesTab({ list, viewerBackTo, rootRef, onOpenWork }: Props) {
  const locale = useLocale()
  const t = useTexts('personal.home')
  const { openPost } = useOpenCommunityMediaViewer(locale)
  const ownId = useCurrentUserId()
  const patches = usePostEngagementStore((store) => store.patches)
  // Worked out again when the list or the patches change. Its length is passed on as the count, so
  // the count agrees with what is drawn.
  const items = useMemo(() => currentFavorites(list.items, patches), [list.items, patches])

  // Needs a lasting identity because a new function makes the waterfall draw its cards again, and
  // items changes too often to be a dependency.
  const open = useStableCallback((id: string) => {
    const item = items.find((one) => one.id === id)
    // A card's item may have left the list by the time of the press; then nothing opens.
    if (!item) return
    if (item.kind === 'gallery') {
      // The clips are gathered at the press, in list order. If B and D are the videos among A, B,
      // C and D, pressing B passes B as the start and B and D as the clips; pressing the picture A
      // passes the same clips with A as the start.
      const clips = items.filter(isGalleryVideo).map(favoriteToGalleryFeedItem)
      return onOpenWork({ start: favoriteToGalleryFeedItem(item), clips })
    }
    const extra = { disableAuthorProfile: '1' }
    openPost(item, { source: 'personal-favorites', backTo: viewerBackTo, extra })
  })
  // Changes only with the account, so the cards are not drawn again for it.
  const isOwn = useCallback(
    (item: CommunityPost) => ownId !== '' && postAuthor(item).id === ownId,
    [ownId],
  )

  return (
    <PagedItems
      list={list}
      count={items.length}
      rootRef={rootRef}
      empty={t('emptyFavorites')}
      loadMoreText={t('loading')}
    >
      <PersonalPostWaterfall items={items} onOpenItem={open} isAuthorFixed={isOwn} />
    </PagedItems>
  )
}
