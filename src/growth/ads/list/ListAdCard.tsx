import { useEffect } from 'react'
import { reportAdView } from '#/data/ads/reportAd'
import { useAdSlotContent, type AdPlacement } from '#/data/ads/useAdSlotContent'
import { listMediaCardShellClassName } from '#/media/list-card/listCardStyles'
import { AdButton } from '../creative/AdButton'
import { useAdCanBeSeen } from '../creative/useAdViews'
import { listAdOrdinalAt } from './listAdPlaces'

interface Props {
  /** The place in the whole list of the item that it stands above. */
  index: number
  placement: AdPlacement
  /** What the list has reported so far. */
  seen: Set<string>
}

/** An ad among the cards of a list; nothing where there are none. */
export default function ListAdCard({ index, placement, seen }: Props) {
  const slot = useAdSlotContent(placement)
  const ad = slot?.ads[listAdOrdinalAt(index) % slot.ads.length]
  const canBeSeen = useAdCanBeSeen()
  useEffect(() => {
    const view = `${index} ${ad?.adId}`
    if (!ad || !canBeSeen || seen.has(view)) return
    seen.add(view)
    reportAdView(ad.adId)
  }, [ad, index, seen, canBeSeen])
  return (
    slot &&
    ad && (
      <article className={listMediaCardShellClassName()}>
        <AdButton slot={slot} ad={ad} shape={[686, 180]} />
      </article>
    )
  )
}
