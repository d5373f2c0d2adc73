import { getAs } from '#/core/http/getAs'
import { get, type CallOptions, type Query } from '#/core/http/http'
import { listReader, recordReader } from '#/core/readRecord'
import type { RecordId } from '#/core/normalizeIdText'

export interface CreatorLeaderboardEntry {
  userId?: RecordId
  rank?: number
  avatar?: string
  nickname?: string
  username?: string
  growthScore?: number
  /** Stands in for a missing `growthScore`. */
  likeCount?: number
  postCount?: number
  viewCount?: number
  isFollowing?: boolean
}

interface Period {
  startAt?: string
  start_at?: string
  endAt?: string
  end_at?: string
}

/** One week's ranking. The week is told by `period`, else beside it. */
export interface CreatorLeaderboardResult extends Period {
  items?: CreatorLeaderboardEntry[] | null
  period?: Period | null
  weekStartAt?: string
  week_start_at?: string
  weekEndAt?: string
  week_end_at?: string
}

/** The prize for a rank is the first of the amounts that is a number. */
export interface CreatorPrizeTier {
  rank?: number
  prizeValue?: number
  coins?: number
  gold?: number
  points?: number
  prize?: number
  reward?: number
}

interface DayStats {
  posts_count?: number
  likes_count?: number
  comments_count?: number
  favorites_count?: number
  generation_count?: number
}

export interface PlatformStats {
  today?: DayStats | null
  yesterday?: DayStats | null
}

const readRanking = recordReader<CreatorLeaderboardResult>({
  others: {
    items: listReader(
      recordReader<CreatorLeaderboardEntry>({
        texts: ['nickname', 'username'],
        addresses: ['avatar'],
        counts: ['rank', 'growthScore', 'likeCount', 'postCount', 'viewCount'],
      }),
    ),
  },
})

const readPrizeTiers = listReader(
  recordReader<CreatorPrizeTier>({
    counts: ['rank', 'prizeValue', 'coins', 'gold', 'points', 'prize', 'reward'],
  }),
)

/** This week's ranking, or that of the week which begins on `weekStart` (2026-01-31). */
export const getCreatorsLeaderboard = (query: Query) =>
  getAs(readRanking, '/creators/leaderboard/growth', query)

export const getCreatorsLeaderboardGrowthPrizeTiers = () =>
  getAs(readPrizeTiers, '/creators/leaderboard/growth/prize-tiers')

export const getPlatformStats = (options?: CallOptions) =>
  get<PlatformStats>('/stats/platform', undefined, options)
