import type { ReactNode } from 'react'
import { AdLocationCode, type AdPlacement } from '#/data/ads/useAdSlotContent'
import { useCardsWithAds } from '#/growth/ads/list/useCardsWithAds'
import { LIST_WATERFALL_GAP } from '#/media/list-card/listCardStyles'
import { AdaptiveWebWaterfallN } from '#/media/waterfall/AdaptiveWebWaterfallN'

interface Props<T> {
  items: T[]
  /** The community has several lists on one page, with cards of their own. */
  name?: string
  /** Of its ads; null for a list without. */
  placement?: AdPlacement | null
  /** Draws a card, which calls `onItemReady` once its height has settled. */
  children: (item: T, onItemReady: () => void) => ReactNode
}

/** The cards of a community list, with an ad above some of them. */
export function FeedWaterfall<T extends { id?: unknown }>({
  items,
  name,
  placement = AdLocationCode.MIX_LIST,
  children,
}: Props<T>) {
  const renderItem = useCardsWithAds({
    items,
    placement,
    gap: LIST_WATERFALL_GAP,
    draw: ({ item, onItemReady }) => children(item, onItemReady),
  })
  return (
    <AdaptiveWebWaterfallN
      items={items}
      name={name}
      gap={LIST_WATERFALL_GAP}
      renderItem={renderItem}
    />
  )
}
