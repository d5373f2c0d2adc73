import { useEffect, useRef } from 'react'
import type { AdItem } from '#/data/ads/adSlots'
import { reportAdView } from '#/data/ads/reportAd'

/** Reports an ad as seen whenever another one is shown. */
export function useAdView(adId: string | undefined) {
  useEffect(() => {
    if (adId) reportAdView(adId)
  }, [adId])
}

/** Reports each ad of a place as seen, once for as long as the place is there. */
export function useAdViewList(ads: AdItem[] | undefined, canBeSeen = true) {
  const reported = useRef(new Set<string>())
  useEffect(() => {
    if (!canBeSeen) return
    for (const { adId } of ads ?? []) {
      if (reported.current.has(adId)) continue
      reported.current.add(adId)
      reportAdView(adId)
    }
  }, [ads, canBeSeen])
}
