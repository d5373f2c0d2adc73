import { useAdStore, type AdSlot } from './useAdStore'

/** Where ads can stand, by the backend's names. */
export const AdLocationCode = {
  INDEX_PAGE_PROMT: 'index_page_promt',
  RECOMMEND: 'recommend',
  MIX_LIST: 'mix_list',
  SEARCH: 'search',
  MOVIE_AD: 'movie_ad',
  PLAY_MOVIE_AD: 'playmoviead',
} as const

export type AdPlacement = (typeof AdLocationCode)[keyof typeof AdLocationCode]

/** The ads of one place; null unless there is at least one. */
export const useAdSlotContent = (code: AdPlacement | null): AdSlot | null =>
  useAdStore((ads) => {
    const slot = code && ads.slots[code]
    return slot?.ads?.length ? slot : null
  })
