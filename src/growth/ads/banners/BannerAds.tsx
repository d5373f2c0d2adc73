import { useAdSlotContent, type AdPlacement } from '#/data/ads/useAdSlotContent'
import { AdCarousel } from '../creative/AdCarousel'
import { useAdViewList } from '../creative/useAdViews'

interface Props {
  placement: AdPlacement
  className?: string
}

/** Banner ads within a page; nothing where there are none. */
export function BannerAds({ placement, className }: Props) {
  const slot = useAdSlotContent(placement)
  useAdViewList(slot?.ads)
  return (
    slot && (
      <div className={className}>
        <AdCarousel slot={slot} shape={[686, 180]} />
      </div>
    )
  )
}
