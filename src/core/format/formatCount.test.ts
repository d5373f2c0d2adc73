import { expect, test } from 'vitest'
import {
  formatCount,
  formatPlatformMetricValue,
  formatStat,
  formatTopStatNumber,
  parseCount,
} from './formatCount'

test.each([
  [null, '0'],
  ['1,234', '1,234'],
  [{}, '0'],
  [-3, '0'],
  [12.5, '12.5'],
  [999, '999'],
  [1049, '1k'],
  [1250, '1.3k'],
  [999_999, '1000k'],
  [1_500_000, '1.5m'],
])('the count %s reads %s', (value, text) => expect(formatCount(value)).toBe(text))

test('other places want other decimals', () => {
  expect(formatCount(1_500_000, { useMillionSuffix: false })).toBe('1500k')
  expect([1000, 1500, 1234].map(formatStat)).toEqual(['1k', '1.50k', '1.23k'])
  expect([-5, 999, 1000, 999_999, 1e6].map(formatTopStatNumber)).toEqual([
    ...['-5', '999', '1.00k', '1000.00k', '1.00m'],
  ])
  expect([99_999, 100_000, 1e6].map(formatPlatformMetricValue)).toEqual([
    ...[(99_999).toLocaleString(), '100.00k', '1.00m'],
  ])
})

test.each([
  ['1.2K', 1200],
  [' 15 ', 15],
  ['1.5m', 1_500_000],
  ['12.5', 12],
  ['k', 0],
  ['', 0],
])('the text "%s" stands for %s', (text, count) => expect(parseCount(text)).toBe(count))
