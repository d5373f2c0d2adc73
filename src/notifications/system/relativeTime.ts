import { timeAgo } from '#/core/format/timeAgo'
import type { useTexts } from '#/core/language/texts'

/** "5m ago", or the date of what is older than a week; "" for what is no time. */
export function relativeTime(
  time: string | undefined,
  t: ReturnType<typeof useTexts<'personal.notificationList'>>,
): string {
  const ago = timeAgo(time)
  if (!ago) return ''
  const { unit, count } = ago
  if (unit === 'days' && count >= 7) return new Date(time!).toLocaleString()
  return count ? t(`${unit}Ago`, { n: count }) : t('justNow')
}
