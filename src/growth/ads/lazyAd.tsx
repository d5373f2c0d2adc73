import type { LoadPiece } from '#/core/lazyPiece'
import { lazyExtra } from '#/core/lazyExtra'
import { useAdStore } from '#/data/ads/useAdStore'

/** Like `lazyExtra`, for ads: where they are switched off, not even their code loads. */
export function lazyAd<Props extends object>(load: LoadPiece<Props>) {
  const Ad = lazyExtra(load)
  return function LazyAd(props: Props) {
    return useAdStore((ads) => ads.isOn) && <Ad {...props} />
  }
}
