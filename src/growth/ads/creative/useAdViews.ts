import { useEffect, useRef } from 'react'
import type { AdItem } from '#/data/ads/adSlots'
import { reportAdView } from '#/data/ads/reportAd'
import { useSplashIsOver, useSplashStands } from '#/data/ads/useSplashIsOver'
import { usePageCovered } from '#/navigation/pageCover'

/** False beneath the splash ad and beneath a viewer. */
export function useAdCanBeSeen(): boolean {
  const isCovered = usePageCovered()
  const isSplashOver = useSplashIsOver()
  return !useSplashStands() && isSplashOver && !isCovered
}

/** Reports each ad of a place as seen, once for as long as the place is there. */
export function useAdViewList(ads: AdItem[] | undefined, isOnTop?: boolean) {
  const isUncovered = useAdCanBeSeen()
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
