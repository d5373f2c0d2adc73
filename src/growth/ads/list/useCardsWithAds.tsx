import type { ReactNode } from 'react'
import { useAdSlotContent, type AdPlacement } from '#/data/ads/useAdSlotContent'
import type { WaterfallCard } from '#/media/waterfall/WaterfallItem'
import { useListAds } from './useListAds'

interface Options<T> {
  /** The whole list, in its order. */
  items: T[]
  /** Null for a list without ads. */
  placement: AdPlacement | null
  /** Between the cards of the waterfall, in px. */
  gap: number
  /** Draws a card. While there are no ads it is handed on as it is. */
  draw: (card: WaterfallCard<T>) => ReactNode
}

/** How a waterfall draws its cards, with an ad above some of them. */
export function useCardsWithAds<T>({ items, placement, gap, draw }: Options<T>) {
  const hasAds = useAdSlotContent(placement) !== null
  const adAt = useListAds(placement)
  if (!hasAds) return draw
  return (card: WaterfallCard<T>) => {
    const ad = adAt(items.indexOf(card.item))
    if (!ad) return draw(card)
    return (
      <div style={{ display: 'grid', gap }}>
        {ad}
        {draw(card)}
      </div>
    )
  }
}
