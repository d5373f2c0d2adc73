import { useAdSlotContent, type AdPlacement } from '#/data/ads/useAdSlotContent'
import { listMediaCardShellClassName } from '#/media/list-card/listCardStyles'
import { AdButton } from '../creative/AdButton'
import { useAdView } from '../creative/useAdViews'
import { listAdOrdinalAt } from './listAdPlaces'

interface Props {
  /** The place in the whole list of the item that it stands above. */
  index: number
  placement: AdPlacement
}

/** An ad among the cards of a list; nothing where there are none. */
export default function ListAdCard({ index, placement }: Props) {
  const slot = useAdSlotContent(placement)
  const ad = slot?.ads[listAdOrdinalAt(index) % slot.ads.length]
  useAdView(ad?.adId)
  return (
    slot &&
    ad && (
      <article className={listMediaCardShellClassName()}>
        <AdButton slot={slot} ad={ad} shape={[686, 180]} />
      </article>
    )
  )
}
