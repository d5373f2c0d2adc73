import { lazyAd } from '#/growth/ads/lazyAd'

const MovieAdModal = lazyAd(() => import('#/growth/ads/dialogs/MovieAdModal'))
const VideoScrollInterstitialAd = lazyAd(
  () => import('#/growth/ads/dialogs/VideoScrollInterstitialAd'),
)

/** The ads of a vertical player. */
export function VideoAds({ withOpening = false }: { withOpening?: boolean }) {
  return (
    <>
      {withOpening && <MovieAdModal />}
      <VideoScrollInterstitialAd />
    </>
  )
}
