export const twoDigits = (value: number) => String(value).padStart(2, '0')

/** "2025-03-07" where the person is. Not by `Intl`, whose first use costs a phone half a second. */
export const localDay = (time: Date, separator = '-') =>
  [time.getFullYear(), twoDigits(time.getMonth() + 1), twoDigits(time.getDate())].join(separator)

/** "09:05" in the same way. */
export const localMinute = (time: Date) =>
  `${twoDigits(time.getHours())}:${twoDigits(time.getMinutes())}`

/** "09:05:00" in the same way. */
export const localSecond = (time: Date) => `${localMinute(time)}:${twoDigits(time.getSeconds())}`
