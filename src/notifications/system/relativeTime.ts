import type { useTexts } from '#/core/language/texts'

const MINUTE = 60_000
const HOUR = 60 * MINUTE
const DAY = 24 * HOUR

/** "5m ago", or the date of what is older than a week; "" for what is no time. */
export function relativeTime(
  value: string | undefined,
  t: ReturnType<typeof useTexts<'personal.notificationList'>>,
): string {
  const time = new Date(value ?? '')
  if (Number.isNaN(time.getTime())) return ''
  const ago = Date.now() - time.getTime()
  const in_ = (unit: number) => ({ n: Math.floor(ago / unit) })
  if (ago < MINUTE) return t('justNow')
  if (ago < HOUR) return t('minutesAgo', in_(MINUTE))
  if (ago < DAY) return t('hoursAgo', in_(HOUR))
  if (ago < 7 * DAY) return t('daysAgo', in_(DAY))
  return time.toLocaleString()
}
