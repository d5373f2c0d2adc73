import { expect, test } from 'vitest'
import { withFirstPage } from './mergeById'

const rowsOf = (ids: string) => [...ids].map((id) => ({ id }))

test.each([
  ['nothing is new', 'abc', 'abcdef'],
  ['some came in above', 'xya', 'xyabcdef'],
  ['one has gone', 'acd', 'acdef'],
  ['one has moved to the top', 'eab', 'eabcdf'],
  ['more than a page is new', 'xyz', null],
])('a list after its first page was read anew: %s', (_, page, expected) => {
  expect(withFirstPage(rowsOf('abcdef'), rowsOf(page))).toEqual(expected && rowsOf(expected))
})
