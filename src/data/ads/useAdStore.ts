import { create } from 'zustand'
import { AdSlotEnum, type AdArea } from './adSlotEnum'

type AdVisibility = Record<AdArea, boolean>

export interface AdItem {
  adId?: string
  name?: string
  imageURL?: string
  videoURL?: string
  /** Where a click leads. */
  url?: string
}

export interface AdSlot {
  locationCode: string
  ads?: AdItem[] | null
}

interface AdState {
  visibility: AdVisibility
  /** By location code. */
  slots: Partial<Record<string, AdSlot>>
  /** Whether a configuration has been applied. */
  loaded: boolean
  /** How many clips people have moved on by: a clip ad comes after every few. */
  videoScrollCount: number
  recordVideoScroll: (count?: number) => void
  /** How many pictures people have opened: an ad comes with every few. */
  imageViewCount: number
  recordImageView: () => void
  /** Areas that are not named are on. */
  applyAdConfig: (areas: Partial<AdVisibility>) => void
}

const all = (on: boolean) =>
  Object.fromEntries(Object.values(AdSlotEnum).map((area) => [area, on])) as AdVisibility

export const AD_VISIBILITY_ALL_OFF = all(false)

export const useAdStore = create<AdState>()((set) => ({
  visibility: all(true),
  slots: {},
  loaded: false,
  videoScrollCount: 0,
  recordVideoScroll: (count = 1) =>
    set(({ videoScrollCount }) => ({ videoScrollCount: videoScrollCount + Math.max(0, count) })),
  imageViewCount: 0,
  recordImageView: () => set(({ imageViewCount }) => ({ imageViewCount: imageViewCount + 1 })),
  applyAdConfig: (areas) => set({ visibility: { ...all(true), ...areas }, loaded: true }),
}))
