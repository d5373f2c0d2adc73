import type { useTexts } from '#/core/language/texts'

const MINUTE = 60_000
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR

/** How long ago, for a week; then the day. */
export function formatTopicDetailTime(
  time: string | undefined,
  t: ReturnType<typeof useTexts<'community.topicDetail'>>,
): string {
  const then = new Date(time ?? NaN)
  const passed = Date.now() - then.getTime()
  if (Number.isNaN(passed)) return ''
  if (passed < MINUTE) return t('justNow')
  if (passed < HOUR) return t('minutesAgo', { count: Math.floor(passed / MINUTE) })
  if (passed < DAY) return t('hoursAgo', { count: Math.floor(passed / HOUR) })
  if (passed < 7 * DAY) return t('daysAgo', { count: Math.floor(passed / DAY) })
  return then.toLocaleDateString()
}
