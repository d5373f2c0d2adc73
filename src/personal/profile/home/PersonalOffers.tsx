import { lazyAd } from '#/growth/ads/lazyAd'
import { PersonalDownloadCard } from './PersonalDownloadCard'

const PersonalBannerAds = lazyAd(() => import('#/growth/ads/banners/PersonalBannerAds'))

/** What the platform has to say between a person's figures and their works. */
export function PersonalOffers() {
  return (
    <>
      <PersonalDownloadCard />
      <PersonalBannerAds />
    </>
  )
}
