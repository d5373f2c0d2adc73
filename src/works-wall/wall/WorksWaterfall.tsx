import { useCallback } from 'react'
import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import type { GalleryFeedItem } from '#/data/gallery/galleryItem'
import { useCardsWithAds } from '#/growth/ads/list/useCardsWithAds'
import { AdaptiveWebWaterfallN } from '#/media/waterfall/AdaptiveWebWaterfallN'
import type { WaterfallCard } from '#/media/waterfall/WaterfallItem'
import type { WallType } from './useWallFilter'
import { WorksWallCard, type WorksWallCardActions } from './WorksWallCard'

const GAP = 10

interface Props extends WorksWallCardActions {
  items: GalleryFeedItem[]
  type: WallType
}

/** The cards of the wall, with an ad above some of them. */
export function WorksWaterfall({ items, type, ...actions }: Props) {
  const { onViewed, onOpen, onToggleLike, onSameStyle } = actions
  const draw = useCallback(
    ({ item, onItemReady }: WaterfallCard<GalleryFeedItem>) => (
      <WorksWallCard {...{ item, onItemReady, onViewed, onOpen, onToggleLike, onSameStyle }} />
    ),
    [onViewed, onOpen, onToggleLike, onSameStyle],
  )
  const renderItem = useCardsWithAds({
    items,
    placement: type === 'image' ? AdLocationCode.IMAGE_LIST : AdLocationCode.MOVIE_LIST,
    gap: GAP,
    draw,
  })
  return <AdaptiveWebWaterfallN items={items} gap={GAP} renderItem={renderItem} />
}
