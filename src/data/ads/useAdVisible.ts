import { settings } from '#/core/settings'
import { type AdSlotEnum } from './adSlotEnum'
import { useAdStore } from './useAdStore'

/** Where ads are off on every platform nothing of them shows, not even until the store is filled. */
const someAds = Object.values(settings.ads).some(Boolean)

export const useAdVisible = (area: typeof AdSlotEnum.SPLASH | typeof AdSlotEnum.AD_PAGE) =>
  useAdStore((ads) => someAds && ads.visibility[area])
