import { expect, test } from 'vitest'
import { buildPlatformMetrics, computeGrowthLabel } from './platformMetrics'

test.each([
  [50, 40, '↑ 25%'],
  [210, 200, '↑ 5%'],
  [316, 300, '↑ 5.3%'],
  [3, 0, '↑ —'],
  [0, 0, ''],
  [40, 50, ''],
])('%i after %i grows by "%s"', (today, yesterday, label) => {
  expect(computeGrowthLabel(today, yesterday)).toBe(label)
})

test('engagement adds up; without a day to compare with there is no figure', () => {
  const today = {
    likes_count: 3,
    comments_count: 2,
    favorites_count: -7,
    posts_count: 'x' as never,
  }
  const counts = (yesterday: object | null) =>
    buildPlatformMetrics({ today, yesterday }).map(({ count }) => count)
  expect(counts({})).toEqual([0, 5, 0])
  expect(counts(null)).toEqual([undefined, undefined, undefined])
})
