import type { ReactNode } from 'react'
import { AdLocationCode, useAdSlotContent, type AdPlacement } from '#/data/ads/useAdSlotContent'
import { ListAdCard, shouldShowListAdAt } from '#/growth/ListAdCard'
import { LIST_WATERFALL_GAP } from '#/media/list-card/listCardStyles'
import { AdaptiveWebWaterfallN } from '#/media/waterfall/AdaptiveWebWaterfallN'
import styles from './FeedWaterfall.module.css'

interface Props<T> {
  items: T[]
  /** Of its ads; null for a list without. */
  placement?: AdPlacement | null
  /** Draws a card, which calls `onItemReady` once its height has settled. */
  children: (item: T, onItemReady: () => void) => ReactNode
}

/** The cards of a community list, with an ad above some of them. */
export function FeedWaterfall<T extends { id?: unknown }>({
  items,
  placement = AdLocationCode.MIX_LIST,
  children,
}: Props<T>) {
  const hasAds = useAdSlotContent(placement) !== null
  return (
    <AdaptiveWebWaterfallN items={items} gap={LIST_WATERFALL_GAP}>
      {({ item, onItemReady }) => {
        const card = children(item, onItemReady)
        const index = hasAds ? items.indexOf(item) : -1
        if (!placement || !shouldShowListAdAt(index)) return card
        return (
          <div className={styles.withAd}>
            <ListAdCard index={index} placement={placement} />
            {card}
          </div>
        )
      }}
    </AdaptiveWebWaterfallN>
  )
}
