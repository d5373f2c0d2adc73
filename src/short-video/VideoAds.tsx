import { lateAd } from '#/growth/ads/lateAd'

const MovieAdModal = lateAd(() => import('#/growth/ads/dialogs/MovieAdModal'))
const VideoScrollInterstitialAd = lateAd(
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
