import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import { useAdStore } from '#/data/ads/useAdStore'
import { useSplashIsOver } from '#/data/ads/useSplashIsOver'
import { PopupAdModal } from './PopupAdModal'

/** The ad over the creation home. Once closed it stays away until the page is loaded again. */
export default function HomePopupAd() {
  const closeSlot = useAdStore((ads) => ads.closeSlot)
  const placement = AdLocationCode.INDEX_PAGE_PROMT
  return (
    useSplashIsOver() && <PopupAdModal placement={placement} onClose={() => closeSlot(placement)} />
  )
}
