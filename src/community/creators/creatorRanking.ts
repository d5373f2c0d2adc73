import { formatShortDateTime } from '#/core/format/formatShortDateTime'
import { normalizeIdText } from '#/core/normalizeIdText'
import type {
  CreatorLeaderboardEntry,
  CreatorLeaderboardResult,
  CreatorPrizeTier,
} from '#/data/creators/creatorApi'

/** A creator as the ranking shows one. */
export interface CreatorRankRow {
  id: string
  avatar: string
  rank: number
  name: string
  description: string
  growthScore: string
  works: string
  views: string
  isFollowing: boolean
}

interface Ranking {
  rows: CreatorRankRow[]
  startAt: string
  /** "2026-01-05 00:00～2026-01-11 23:59"; "" when one of them is no time. */
  period: string
}

const figure = (...values: unknown[]) => String(values.find((value) => value != null) ?? 0)

const firstText = (...values: unknown[]) =>
  values.find((value): value is string => typeof value === 'string' && value !== '') ?? ''

function toRow(entry: CreatorLeaderboardEntry, nameless: (id: string) => string): CreatorRankRow {
  const { avatar, nickname, username } = entry
  const id = normalizeIdText(entry.userId)
  return {
    id,
    avatar: avatar || '',
    rank: Number(entry.rank) || 0,
    name: nickname || username || nameless(id),
    description: `@${username || nickname || id}`,
    growthScore: figure(entry.growthScore, entry.likeCount),
    works: figure(entry.postCount),
    views: figure(entry.viewCount),
    isFollowing: Boolean(entry.isFollowing),
  }
}

const isTime = (text: string) => !Number.isNaN(Date.parse(text))

/** Nothing for an answer that does not tell its week. `nameless` names people without a name. */
export function readRanking(
  data: CreatorLeaderboardResult | null,
  nameless: (id: string) => string,
): Ranking | null {
  if (!data || typeof data !== 'object') return null
  const { period, items } = data
  const startAt = firstText(
    ...[period?.startAt, period?.start_at],
    ...[data.startAt, data.start_at, data.weekStartAt, data.week_start_at],
  )
  const endAt = firstText(
    ...[period?.endAt, period?.end_at],
    ...[data.endAt, data.end_at, data.weekEndAt, data.week_end_at],
  )
  if (!startAt || !endAt) return null
  const isPeriod = isTime(startAt) && isTime(endAt)
  return {
    rows: (items ?? []).map((entry) => toRow(entry, nameless)).sort((a, b) => a.rank - b.rank),
    startAt,
    period: isPeriod ? `${formatShortDateTime(startAt)}～${formatShortDateTime(endAt)}` : '',
  }
}

/** The day seven days before a week's start, as the server counts days; "" for what is no time. */
export function weekBefore(startAt: string): string {
  const [written, year, month, day] = /^(\d{4})-(\d\d)-(\d\d)/.exec(startAt) ?? []
  if (written) {
    return new Date(Date.UTC(Number(year), Number(month) - 1, Number(day) - 7))
      .toISOString()
      .slice(0, 10)
  }
  const time = new Date(startAt)
  if (Number.isNaN(time.getTime())) return ''
  return formatShortDateTime(time.setDate(time.getDate() - 7)).slice(0, 10)
}

/** The prize of each rank, from the first on; ranks without one are holes. */
export function prizeTexts(tiers: CreatorPrizeTier[] | null): string[] {
  const texts: string[] = []
  tiers?.forEach((tier, place) => {
    const { prizeValue, coins, gold, points, prize, reward, rank } = tier
    const amount = [prizeValue, coins, gold, points, prize, reward].find(Number.isFinite)
    if (amount !== undefined) texts[rank && rank > 0 ? rank - 1 : place] = String(amount)
  })
  return texts
}

/** One of the three best; of several with one rank the last. */
export const onRank = (rows: CreatorRankRow[], rank: number) =>
  rows.filter((row) => row.rank === rank).pop()

/** People can share a rank, and some have no id. */
export const rowKey = ({ rank, id }: CreatorRankRow) => `${rank} ${id}`
