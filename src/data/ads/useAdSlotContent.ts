import type { AdSlot } from './adSlots'
import { useAdStore } from './useAdStore'

/** Where ads can stand, by the backend's names. */
export const AdLocationCode = {
  LOADING_PAGE: 'loading_page',
  HOME1_SUSPEND_AD: 'home1_suspend_ad',
  HOME1_SUSPEND_BOTTOM: 'home1_suspend_bottom',
  APPICON_9: 'appicon_9',
  APP_RECOMMEND: 'app_recommend',
  INDEX_PAGE_PROMT: 'index_page_promt',
  RECOMMEND: 'recommend',
  MOVIE_AD: 'movie_ad',
  PLAY_MOVIE_AD: 'playmoviead',
  MIX_LIST: 'mix_list',
  SEARCH: 'search',
  IMAGE_LIST: 'image_list',
  MOVIE_LIST: 'movie_list',
  IMAGE_VIEWER_BANNER: 'image_viewer_banner',
  IMAGE_VIEWER_PROMT: 'image_viewer_promt',
  PERSONAL_BANNER: 'personal_banner',
} as const

export type AdPlacement = (typeof AdLocationCode)[keyof typeof AdLocationCode]

/** The ads of one place; null unless there is at least one and nobody has closed it. */
export const useAdSlotContent = (code: AdPlacement | null): AdSlot | null =>
  useAdStore(({ slots, closedSlots }) => {
    const slot = code && !closedSlots[code] && slots[code]
    return slot && slot.ads.length ? slot : null
  })
