import { isRecord } from '#/core/isRecord'
import type { PlazaFeedItem } from './plazaItem'
import type { PlazaUser, StarCategory } from './plazaPeople'

/** Records can hold sounds as well, though no tab shows them. */
const plazaTypes = ['video', 'image', 'audio'] as const

export type PlazaType = (typeof plazaTypes)[number]

export interface PlazaFeedMeta {
  /** The last page that the list holds. */
  page: number
  hasNext: boolean
  loading: boolean
  error: string | null
}

/** What the pane leaves behind, so that coming back finds it as it was. */
export interface DynamicTabHandoff {
  savedAt?: number
  activeMediaTab: PlazaType
  feedItemsMap: Record<PlazaType, PlazaFeedItem[]>
  feedMetaMap: Record<PlazaType, PlazaFeedMeta>
  starCategories: StarCategory[]
  activeStarCategoryId: string
  latestFollowing: PlazaUser[]
  /** Each part was there, if only to say that it is empty; else it loads again. */
  feedReady: boolean
  starsReady: boolean
  followingReady: boolean
}

/** The record as it was captured, or nothing when it is none. */
export function readDynamicHandoff(payload: unknown): DynamicTabHandoff | null {
  if (!isRecord(payload) || !plazaTypes.some((type) => type === payload.activeMediaTab)) return null
  if (!isRecord(payload.feedItemsMap) || !isRecord(payload.feedMetaMap)) return null
  if (![payload.starCategories, payload.latestFollowing].every(Array.isArray)) return null
  return payload as unknown as DynamicTabHandoff
}
