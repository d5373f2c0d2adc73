import type { LoadPiece } from '#/core/lazyPiece'
import { lazyExtra } from '#/core/lazyExtra'
import { adsAreOn } from '#/data/ads/adsAreOn'
import { useInBrowser } from '#/ui/BrowserOnly'

/** Like `lazyExtra`, for ads: where they are switched off, not even their code loads. */
export function lazyAd<Props extends object>(load: LoadPiece<Props>) {
  const Ad = lazyExtra(load)
  return function LazyAd(props: Props) {
    return useInBrowser() && adsAreOn() && <Ad {...props} />
  }
}
