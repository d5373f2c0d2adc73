const two = (value: number) => String(value).padStart(2, '0')

/** "2024-02-03 09:05" in local time; "-" for nothing, and a text that is no time as it stands. */
export function formatShortDateTime(value: string | number | null | undefined): string {
  if (!value) return '-'
  const time = new Date(value)
  if (Number.isNaN(time.getTime())) return String(value)
  const date = [time.getFullYear(), two(time.getMonth() + 1), two(time.getDate())].join('-')
  return `${date} ${two(time.getHours())}:${two(time.getMinutes())}`
}
