import { useState } from 'react'
import type { AdPlacement } from '#/data/ads/useAdSlotContent'
import { lazyAd } from '../lazyAd'
import { shouldShowListAdAt } from './listAdPlaces'

const ListAdCard = lazyAd(() => import('./ListAdCard'))

/** Gives the ad that stands above the item at a place of a list; false where none does. */
export function useListAds(placement: AdPlacement | null) {
  // Lists take away what is far from the screen: an ad that is back has been seen already.
  const [seen] = useState(() => new Set<string>())
  return (index: number) =>
    placement !== null &&
    shouldShowListAdAt(index) && <ListAdCard index={index} placement={placement} seen={seen} />
}
