/*
 * Pins down which answers count as a success and which text explains a refusal.
 */
import { expect, test } from 'vitest'
import { failureText, isEmailVerificationOk } from './emailVerificationAnswer'

// An explicit success outweighs an error beside it, and a code outweighs a status.
test.each([
  [undefined, false],
  [{ success: true, error: { code: 1 } }, true],
  [{ success: false, code: 0 }, false],
  [{ code: 200, error: { message: 'No' } }, false],
  [{ code: 200, error: null }, true],
  [{ code: '200' }, true],
  [{ code: 1, status: 0 }, false],
  [{ status: 0 }, true],
  [{}, false],
])('%j is a success: %s', (answer, expected) => {
  expect(isEmailVerificationOk(answer)).toBe(expected)
})

// An empty error message counts as none, so the search goes on to the message inside data.
test.each([
  [{ error: { message: 'Taken' }, data: { message: 'a' } }, 'Taken'],
  [{ error: { message: '' }, data: { message: 'a' }, message: 'b' }, 'a'],
  [{ message: 'b' }, 'b'],
  [null, 'Failed'],
])('%j is told as %s', (answer, expected) => {
  expect(failureText(answer, 'Failed')).toBe(expected)
})
