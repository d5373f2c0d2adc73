/*
 * Pins the arithmetic of a waterfall list: how many columns fit, how repeated ids are told apart
 * and where each item lands.
 */
import { expect, test } from 'vitest'
import { placeInColumns, waterfallColumnCount, waterfallKeys } from './waterfallColumns'

const rules = { minWidth: 230, gap: 16, minColumn: 2 }

// With 1200 and a gap of 8, 1208 / 238 is 5.07, so 5 columns; 375 yields 1, which minColumn raises
// to 2.
test.each([
  [375, { gap: 8 }, 2],
  [1200, { gap: 8 }, 5],
  [1024, {}, 4],
  [0, {}, 2],
  [3000, { column: 2.7 }, 2],
  [1024, { column: 0 }, 4],
  [1024, { column: NaN }, 4],
  [1024, { minWidth: 0 }, 2],
  [1024, { gap: -1, minColumn: 3 }, 3],
])('a width of %d with %j gives %d columns', (width, given, count) =>
  expect(waterfallColumnCount(width, { ...rules, ...given })).toBe(count),
)

test('repeated ids get keys of their own', () => {
  const items = [{ id: 7 }, { id: 8 }, { id: '7' }, { id: 7 }]
  expect(waterfallKeys(items)).toEqual(['7', '8', '7__dup_1', '7__dup_2'])
})

test('each item goes where the list is shortest, the first column on a tie', () => {
  // The third item ends column 0 at 216 + 100 + 16 = 332; without the trailing gap that is the
  // height, 316.
  const { places, height } = placeInColumns([200, 200, 100, 50], 2, 16)
  expect(places).toEqual([
    { column: 0, index: 0, top: 0 },
    { column: 1, index: 0, top: 0 },
    { column: 0, index: 1, top: 216 },
    { column: 1, index: 1, top: 216 },
  ])
  expect(height).toBe(316)
  expect(placeInColumns([], 2, 16)).toEqual({ places: [], height: 0 })
})
