import { lazyExtra } from '#/core/lazyExtra'
import { AdLocationCode, useAdSlotContent } from '#/data/ads/useAdSlotContent'
import { BrowserOnly } from '#/ui/BrowserOnly'

const MovieAdModal = lazyExtra(() => import('#/growth/MovieAdModal'))
const VideoScrollInterstitialAd = lazyExtra(() => import('#/growth/VideoScrollInterstitialAd'))

/** The ads of a vertical player. Its code comes only where there are any. */
export function VideoAds({ withOpening = false }: { withOpening?: boolean }) {
  const opening = useAdSlotContent(AdLocationCode.MOVIE_AD)
  const between = useAdSlotContent(AdLocationCode.PLAY_MOVIE_AD)
  return (
    <BrowserOnly>
      {withOpening && opening && <MovieAdModal />}
      {between && <VideoScrollInterstitialAd />}
    </BrowserOnly>
  )
}
