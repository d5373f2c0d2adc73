import { useCallback } from 'react'
import { AdLocationCode, useAdSlotContent } from '#/data/ads/useAdSlotContent'
import type { GalleryFeedItem } from '#/data/gallery/galleryItem'
import { ListAdCard, shouldShowListAdAt } from '#/growth/ListAdCard'
import { AdaptiveWebWaterfallN } from '#/media/waterfall/AdaptiveWebWaterfallN'
import type { WaterfallCard } from '#/media/waterfall/WaterfallItem'
import type { WallType } from './useWallFilter'
import { WorksWallCard, type WorksWallCardActions } from './WorksWallCard'
import styles from './WorksWaterfall.module.css'

interface Props extends WorksWallCardActions {
  items: GalleryFeedItem[]
  type: WallType
}

/** The cards of the wall, with an ad above some of them. */
export function WorksWaterfall({ items, type, ...actions }: Props) {
  const { onViewed, onOpen, onToggleLike, onSameStyle } = actions
  const placement = type === 'image' ? AdLocationCode.IMAGE_LIST : AdLocationCode.MOVIE_LIST
  const hasAds = useAdSlotContent(placement) !== null
  const draw = useCallback(
    ({ item, onItemReady }: WaterfallCard<GalleryFeedItem>) => (
      <WorksWallCard {...{ item, onItemReady, onViewed, onOpen, onToggleLike, onSameStyle }} />
    ),
    [onViewed, onOpen, onToggleLike, onSameStyle],
  )
  const drawWithAds = (card: WaterfallCard<GalleryFeedItem>) => {
    const index = items.indexOf(card.item)
    if (!shouldShowListAdAt(index)) return draw(card)
    return (
      <div className={styles.withAd}>
        <ListAdCard index={index} placement={placement} />
        {draw(card)}
      </div>
    )
  }
  return <AdaptiveWebWaterfallN items={items} gap={10} renderItem={hasAds ? drawWithAds : draw} />
}
