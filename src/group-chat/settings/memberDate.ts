const two = (value: number) => String(value).padStart(2, '0')

/** "2024/05/08" in local time; a text that is no date stays. */
export function memberDate(value: string): string {
  const time = new Date(value)
  if (Number.isNaN(time.getTime())) return value
  return [time.getFullYear(), two(time.getMonth() + 1), two(time.getDate())].join('/')
}
