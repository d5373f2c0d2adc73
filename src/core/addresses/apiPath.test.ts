import { expect, test } from 'vitest'
import { api } from './apiPath'

test.each([
  [7, '/posts/7/comments'],
  [' a/../b?c#d ', '/posts/a%2F..%2Fb%3Fc%23d/comments'],
  ['..', null],
  ['.', null],
  [' ', null],
  // A record that came without one, whatever its type says.
  [undefined as never, null],
])('the id %j stays one segment', (id, expected) => {
  expect(api`/posts/${id}/comments`).toBe(expected)
})
