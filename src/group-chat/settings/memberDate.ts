import { localDay } from '#/core/format/localTime'

/** "2024/05/08" in local time; a text that is no date stays. */
export function memberDate(value: string): string {
  const time = new Date(value)
  return Number.isNaN(time.getTime()) ? value : localDay(time, '/')
}
