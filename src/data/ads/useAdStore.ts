import { create } from 'zustand'
import { settings } from '#/core/settings'
import { AdSlotEnum, type AdArea } from './adSlotEnum'
import type { AdSlot } from './adSlots'

type AdVisibility = Record<AdArea, boolean>

interface AdState {
  /** Whether this frame shows ads, as decided when it came: turning a tablet changes nothing. */
  isOn: boolean
  visibility: AdVisibility
  /** By location code. */
  slots: Partial<Record<string, AdSlot>>
  /** What people have closed stays closed until the page is loaded again. */
  closedSlots: Partial<Record<string, true>>
  /** Whether a configuration has been applied. */
  loaded: boolean
  /** False once the splash ad has taken so long that nothing waits for it any more. */
  awaitsSplash: boolean
  /** Whether the code of the splash ad is here: it may come late, or never. */
  hasSplashCode: boolean
  /** How many clips people have moved on by: a clip ad comes after every few. */
  videoScrollCount: number
  recordVideoScroll: (count?: number) => void
  /** How many pictures people have opened: an ad comes with every few. */
  imageViewCount: number
  /** The count with which the last one came. */
  imagePromptShownAt: number
  recordImageView: () => void
  markImagePromptShown: (count: number) => void
  setAdSlots: (slots: AdSlot[]) => void
  closeSlot: (code: string) => void
  /** Areas that are not named are on. */
  applyAdConfig: (areas: Partial<AdVisibility>) => void
}

const all = (on: boolean) =>
  Object.fromEntries(Object.values(AdSlotEnum).map((area) => [area, on])) as AdVisibility

export const AD_VISIBILITY_ALL_OFF = all(false)

export const useAdStore = create<AdState>()((set) => ({
  isOn: false,
  visibility: all(true),
  slots: {},
  closedSlots: {},
  loaded: false,
  awaitsSplash: Object.values(settings.ads).some(Boolean),
  hasSplashCode: false,
  videoScrollCount: 0,
  recordVideoScroll: (count = 1) =>
    set(({ videoScrollCount }) => ({ videoScrollCount: videoScrollCount + Math.max(0, count) })),
  imageViewCount: 0,
  imagePromptShownAt: 0,
  recordImageView: () => set(({ imageViewCount }) => ({ imageViewCount: imageViewCount + 1 })),
  markImagePromptShown: (imagePromptShownAt) => set({ imagePromptShownAt }),
  setAdSlots: (slots) =>
    set({ slots: Object.fromEntries(slots.map((slot) => [slot.locationCode, slot])) }),
  closeSlot: (code) =>
    set(({ closedSlots }) => ({ closedSlots: { ...closedSlots, [code]: true } })),
  applyAdConfig: (areas) => set({ visibility: { ...all(true), ...areas }, loaded: true }),
}))
