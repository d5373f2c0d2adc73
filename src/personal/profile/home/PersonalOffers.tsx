import { Suspense } from 'react'
import { lazyExtra } from '#/core/lazyExtra'
import { AdLocationCode, useAdSlotContent } from '#/data/ads/useAdSlotContent'
import { PersonalDownloadCard } from './PersonalDownloadCard'

const PersonalBannerAds = lazyExtra(() => import('#/growth/PersonalBannerAds'))

/** What the platform has to say between a person's figures and their works. */
export function PersonalOffers() {
  const hasAds = useAdSlotContent(AdLocationCode.PERSONAL_BANNER) !== null
  return (
    <>
      <PersonalDownloadCard />
      {hasAds && (
        <Suspense>
          <PersonalBannerAds />
        </Suspense>
      )}
    </>
  )
}
