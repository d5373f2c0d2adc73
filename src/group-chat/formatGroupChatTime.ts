import { localDay, localMinute } from '#/core/format/localTime'

const yesterday: Record<string, string> = {
  en: 'Yesterday',
  'zh-hans': '昨天',
  'zh-hant': '昨天',
  jp: '昨日',
  ja: '昨日',
  hi: 'कल',
  'pt-br': 'Ontem',
  'pt-pt': 'Ontem',
}

const DAY_MS = 86_400_000

const midnight = (time: Date) => new Date(time).setHours(0, 0, 0, 0)

/** "08:05", "Yesterday 23:59" or "2024.05.08 07:00" in local time; a text that is no date stays. */
export function formatGroupChatTime(value = '', locale = 'zh-hans', now = new Date()): string {
  const time = new Date(value)
  if (/^\d{1,2}:\d{2}$/.test(value) || Number.isNaN(time.getTime())) return value
  const hour = localMinute(time)
  // A day with a change of the clock is not as long as the others.
  const days = Math.round((midnight(now) - midnight(time)) / DAY_MS)
  if (days <= 0) return hour
  if (days === 1) return `${yesterday[locale] ?? yesterday.en} ${hour}`
  return `${localDay(time, '.')} ${hour}`
}
