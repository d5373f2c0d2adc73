import { Suspense, type ComponentType } from 'react'
import { lazyExtra } from '#/core/lazyExtra'
import { adsAreOn } from '#/data/ads/adsAreOn'
import { useInBrowser } from '#/ui/BrowserOnly'

/** Like `lazyExtra`, for ads: where they are switched off, not even their code loads. */
export function lateAd<Props extends object>(
  load: () => Promise<{ default: ComponentType<Props> }>,
) {
  const Ad = lazyExtra(load)
  return function LateAd(props: Props) {
    return (
      useInBrowser() &&
      adsAreOn() && (
        <Suspense>
          <Ad {...props} />
        </Suspense>
      )
    )
  }
}
