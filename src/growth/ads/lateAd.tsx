import type { LoadPiece } from '#/core/latePiece'
import { lazyExtra } from '#/core/lazyExtra'
import { adsAreOn } from '#/data/ads/adsAreOn'
import { useInBrowser } from '#/ui/BrowserOnly'

/** Like `lazyExtra`, for ads: where they are switched off, not even their code loads. */
export function lateAd<Props extends object>(load: LoadPiece<Props>) {
  const Ad = lazyExtra(load)
  return function LateAd(props: Props) {
    return useInBrowser() && adsAreOn() && <Ad {...props} />
  }
}
