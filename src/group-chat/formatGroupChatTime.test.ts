import { expect, test } from 'vitest'
import { formatGroupChatTime } from './formatGroupChatTime'

test.each([
  ['2024-05-10T08:05', 'en', '08:05'],
  ['2024-05-09T23:59', 'en', 'Yesterday 23:59'],
  ['2024-05-09T23:59', 'zh-hans', '昨天 23:59'],
  ['2024-05-08T07:00', 'en', '2024.05.08 07:00'],
  ['2024-05-12T07:00', 'en', '07:00'],
  ['9:30', 'en', '9:30'],
  ['soon', 'en', 'soon'],
  ['', 'en', ''],
])('%s in %s reads %s', (value, locale, text) => {
  expect(formatGroupChatTime(value, locale, new Date('2024-05-10T10:00'))).toBe(text)
})
