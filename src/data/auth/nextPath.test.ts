import { expect, test } from 'vitest'
import { nextPath } from './nextPath'

test.each([
  ['/en/community?tab=topic#a', '/en/community?tab=topic#a'],
  ['community', '/en/personal'],
  ['', '/en/personal'],
  [null, '/en/personal'],
  [`${window.location.origin}/en`, '/en/personal'],
  ['//host.example', '/en/personal'],
  ['/\\host.example', '/en/personal'],
  ['/\t/host.example', '/en/personal'],
])('a sign-in that wants %j ends at %s', (wanted, expected) => {
  expect(nextPath(wanted, '/en/personal')).toBe(expected)
})
