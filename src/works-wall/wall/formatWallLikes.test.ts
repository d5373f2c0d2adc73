import { expect, test } from 'vitest'
import { formatWallLikes } from './formatWallLikes'

test.each([
  [NaN, '0'],
  [-3, '0'],
  [999, '999'],
  [1000, '1k'],
  [1250, '1.3k'],
  [9999, '10k'],
  [10_000, '1w'],
  [12_345, '1.2w'],
  [99_999, '10w'],
  [105_000, '11w'],
  [123_456, '12w'],
])('%d likes are "%s"', (likes, text) => expect(formatWallLikes(likes)).toBe(text))
