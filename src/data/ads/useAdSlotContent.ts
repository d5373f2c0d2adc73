import { useAdStore, type AdSlot } from './useAdStore'

/** Where ads can stand, by the backend's names. */
export const AdLocationCode = {
  INDEX_PAGE_PROMT: 'index_page_promt',
  RECOMMEND: 'recommend',
  MOVIE_AD: 'movie_ad',
  PLAY_MOVIE_AD: 'playmoviead',
} as const

type Code = (typeof AdLocationCode)[keyof typeof AdLocationCode]

/** The ads of one place; null unless there is at least one. */
export const useAdSlotContent = (code: Code): AdSlot | null =>
  useAdStore((ads) => {
    const slot = ads.slots[code]
    return slot?.ads?.length ? slot : null
  })
