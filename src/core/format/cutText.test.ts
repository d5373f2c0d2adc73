import { afterEach, expect, test, vi } from 'vitest'
import { cutText } from './cutText'

afterEach(() => vi.unstubAllGlobals())

test.each([
  ['abc', 3, 'abc'],
  ['abcd', 3, 'abc'],
  ['ab😀', 3, 'ab'],
  ['ab😀', 4, 'ab😀'],
  ['a👩‍🚀b', 4, 'a'],
  ['a🇯🇵', 3, 'a'],
])('%s cut to %i is %s', (text, limit, part) => expect(cutText(text, limit)).toBe(part))

test('an old browser keeps whole characters too', () => {
  vi.stubGlobal('Intl', {})
  expect(cutText('ab😀c', 3)).toBe('ab')
})
