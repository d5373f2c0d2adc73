import { useAdStore, type AdSlot } from './useAdStore'

/** Where ads can stand, by the backend's names. */
export const AdLocationCode = {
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

/** The ads of one place; null unless there is at least one. */
export const useAdSlotContent = (code: AdPlacement | null): AdSlot | null =>
  useAdStore((ads) => {
    const slot = code && ads.slots[code]
    return slot?.ads?.length ? slot : null
  })
