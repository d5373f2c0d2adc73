import { useEffect, useRef } from 'react'
import type { AdItem } from '#/data/ads/adSlots'
import { reportAdView } from '#/data/ads/reportAd'
import { useSplashIsOver } from '#/data/ads/useSplashIsOver'

/** Reports an ad as seen whenever another one is shown. */
export function useAdView(adId: string | undefined) {
  const canBeSeen = useSplashIsOver()
  useEffect(() => {
    if (adId && canBeSeen) reportAdView(adId)
  }, [adId, canBeSeen])
}

/** Reports each ad of a place as seen, once for as long as the place is there. */
export function useAdViewList(ads: AdItem[] | undefined, isOnTop?: boolean) {
  const isUncovered = useSplashIsOver()
  const canBeSeen = isOnTop ?? isUncovered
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
