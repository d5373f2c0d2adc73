import { useCallback } from 'react'
import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import type { GalleryFeedItem } from '#/data/gallery/galleryItem'
import { useCardsWithAds } from '#/growth/ads/list/useCardsWithAds'
import { AdaptiveWebWaterfallN } from '#/media/waterfall/AdaptiveWebWaterfallN'
import type { WaterfallCard } from '#/media/waterfall/WaterfallItem'
import { WorksWallCard, type WorksWallCardActions } from './WorksWallCard'

const GAP = 10

interface Props extends WorksWallCardActions {
  items: GalleryFeedItem[]
}

/** The cards of the wall, with an ad above some of them. */
export function WorksWaterfall({ items, ...actions }: Props) {
  const { onViewed, onOpen, onToggleLike, onSameStyle } = actions
  const draw = useCallback(
    ({ item, onItemReady }: WaterfallCard<GalleryFeedItem>) => (
      <WorksWallCard {...{ item, onItemReady, onViewed, onOpen, onToggleLike, onSameStyle }} />
    ),
    [onViewed, onOpen, onToggleLike, onSameStyle],
  )
  const renderItem = useCardsWithAds({
    items,
    // Told by the works: under another filter they stand there once more, unseen, before the list empties.
    placement: items[0]?.isVideo ? AdLocationCode.MOVIE_LIST : AdLocationCode.IMAGE_LIST,
    gap: GAP,
    draw,
  })
  return <AdaptiveWebWaterfallN items={items} gap={GAP} renderItem={renderItem} />
}
