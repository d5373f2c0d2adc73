import { expect, test } from 'vitest'
import { formatShortDateTime } from './formatShortDateTime'

test('writes the local time, and leaves what is none', () => {
  expect(formatShortDateTime(new Date(2024, 1, 3, 9, 5, 59).getTime())).toBe('2024-02-03 09:05')
  expect(formatShortDateTime(new Date(2024, 11, 31, 23, 59).toISOString())).toBe('2024-12-31 23:59')
  expect(['', 0, null, undefined, 'soon'].map(formatShortDateTime)).toEqual([
    ...['-', '-', '-', '-', 'soon'],
  ])
})
