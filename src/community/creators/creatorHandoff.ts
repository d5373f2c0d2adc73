import { isRecord } from '#/core/isRecord'
import type { CreatorRankRow } from './creatorRanking'

export type RankMode = 'current' | 'previous'

interface LoadState {
  loading: boolean
  error: string | null
}

/** What the pane leaves behind, so that coming back finds it as it was. */
export interface CreatorTabHandoff {
  savedAt?: number
  /** Whose follows the rows show; "" for a guest. */
  marksOf?: string
  rankMode: RankMode
  currentCreators: CreatorRankRow[]
  previousCreators: CreatorRankRow[]
  rankingMetaMap: Record<RankMode, LoadState>
  rankingPeriodMap: Record<RankMode, string>
  prizeRewards: string[]
  firstCurrentPeriodStartAt: string | null
  previousRankLoaded: boolean
  currentReady: boolean
  prizesReady: boolean
}

/** The record as it was captured, or nothing when it is none. */
export function readCreatorHandoff(payload: unknown): CreatorTabHandoff | null {
  if (!isRecord(payload)) return null
  const { rankMode, currentCreators, previousCreators, prizeRewards } = payload
  if (rankMode !== 'current' && rankMode !== 'previous') return null
  if (![currentCreators, previousCreators, prizeRewards].every(Array.isArray)) return null
  if (!isRecord(payload.rankingMetaMap) || !isRecord(payload.rankingPeriodMap)) return null
  return payload as unknown as CreatorTabHandoff
}
