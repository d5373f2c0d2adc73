import type { PlatformStats } from '#/data/creators/creatorApi'

/** A counter as a whole number; 0 for what is none. */
export const clampCount = (value: unknown) => Math.max(0, Math.floor(Number(value)) || 0)

/** "↑ 12%" since yesterday. Nobody is told of a decline. */
export function computeGrowthLabel(today: number, yesterday: number): string {
  if (today <= yesterday) return ''
  if (yesterday <= 0) return '↑ —'
  const percent = ((today - yesterday) / yesterday) * 100
  return `↑ ${percent >= 10 ? Math.round(percent) : Math.round(percent * 10) / 10}%`
}

type DayStats = NonNullable<PlatformStats['today']>

const figures = {
  newPosts: (day: DayStats) => clampCount(day.posts_count),
  engagement: (day: DayStats) =>
    clampCount(day.likes_count) + clampCount(day.comments_count) + clampCount(day.favorites_count),
  generations: (day: DayStats) => clampCount(day.generation_count),
}

/** Today's figures of the platform; without a count unless both days are known. */
export const buildPlatformMetrics = (stats: PlatformStats | null) =>
  (['newPosts', 'engagement', 'generations'] as const).map((name) => {
    const { today, yesterday } = stats ?? {}
    if (!today || !yesterday) return { name, growth: '' }
    const [now, before] = [figures[name](today), figures[name](yesterday)]
    return { name, count: now, growth: computeGrowthLabel(now, before) }
  })
