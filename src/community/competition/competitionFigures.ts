import type { Competition } from '#/data/posts/postTypes'

const DAY_MS = 86_400_000

/** How much of its time has gone, in percent; 0 where its dates make no sense. */
export function competitionProgressPercent({ startAt = '', endAt = '' }: Competition): number {
  const [start, end] = [Date.parse(startAt), Date.parse(endAt)]
  if (!(end > start)) return 0
  return Math.min(100, Math.max(0, ((Date.now() - start) / (end - start)) * 100))
}

/** Null for a competition that names no end. */
export function daysLeft({ endAt = '' }: Competition): number | null {
  const days = Math.ceil((Date.parse(endAt) - Date.now()) / DAY_MS)
  return Number.isNaN(days) ? null : Math.max(0, days)
}

export const isJoinable = (competition: Competition) =>
  competition.status !== 'ended' && daysLeft(competition) !== 0

/** All prizes together; null for a competition that names none. */
export function totalPrize({ prizeTiers }: Competition): number | null {
  if (!prizeTiers?.length) return null
  const values = prizeTiers.map((tier) => Number(tier?.prizeValue))
  return values.reduce((sum, value) => sum + (Number.isFinite(value) ? value : 0), 0)
}

/** The same day for everybody, wherever they are: "2026-01-31". */
export function deadlineDate({ endAt = '' }: Competition): string {
  const end = Date.parse(endAt)
  return Number.isNaN(end) ? '-' : new Date(end).toISOString().slice(0, 10)
}
