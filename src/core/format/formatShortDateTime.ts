import { localDay, localMinute } from './localTime'

/** "2024-02-03 09:05" in local time; "-" for nothing, and a text that is no time as it stands. */
export function formatShortDateTime(value: string | number | null | undefined): string {
  if (!value) return '-'
  const time = new Date(value)
  if (Number.isNaN(time.getTime())) return String(value)
  return `${localDay(time)} ${localMinute(time)}`
}
