/*
 * Runs the place rule over thirty indexes, then numbers the places it let through, starting from
 * 0.
 */
import { expect, test } from 'vitest'
import { listAdOrdinalAt, shouldShowListAdAt } from './listAdPlaces'

test('ads stand above the third card and every tenth after it', () => {
  const places = Array.from({ length: 30 }, (_, index) => index).filter(shouldShowListAdAt)
  expect(places).toEqual([2, 12, 22])
  expect(places.map(listAdOrdinalAt)).toEqual([0, 1, 2])
})
