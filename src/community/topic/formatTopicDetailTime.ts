import { timeAgo } from '#/core/format/timeAgo'
import type { useTexts } from '#/core/language/texts'

/** How long ago, for a week; then the day. */
export function formatTopicDetailTime(
  time: string | undefined,
  t: ReturnType<typeof useTexts<'community.topicDetail'>>,
): string {
  const ago = timeAgo(time)
  if (!ago) return ''
  const { unit, count } = ago
  if (unit === 'days' && count >= 7) return new Date(time!).toLocaleDateString()
  return count ? t(`${unit}Ago`, { count }) : t('justNow')
}
