/*
 * Checks how a media address is completed: against the main origin by default, against the page's
 * own when the second argument is false.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { formatUrl } from './formatUrl'
import { settings } from '#/core/settings'

const own = window.location.origin
// `settings` is one shared object, so the origin set in a row must not reach the next test.
afterEach(() => {
  settings.mainOrigin = ''
})

test.each([
  [null, '', ''],
  [5 as never, '', ''],
  ['https://cdn.example/a b.png', 'https://cdn.example/a b.png', 'https://cdn.example/a b.png'],
  ['data:image/png;base64,AA', 'data:image/png;base64,AA', 'data:image/png;base64,AA'],
  ['uploads/a.png', 'https://main.example/uploads/a.png', `${own}/uploads/a.png`],
  ['javascript:alert(1)', 'https://main.example/javascript:alert(1)', `${own}/javascript:alert(1)`],
])('%j is shown from %s, or from the page’s own origin', (value, absolute, local) => {
  settings.mainOrigin = 'https://main.example'
  expect(formatUrl(value)).toBe(absolute)
  // The first result has a scheme already, so the second pass returns it untouched.
  expect(formatUrl(formatUrl(value))).toBe(absolute)
  expect(formatUrl(value, false)).toBe(local)
})

test('an address that cannot be read is logged and left', () => {
  const log = vi.spyOn(console, 'error').mockImplementation(() => {})
  // The unclosed bracket makes the `URL` constructor throw; the path comes back as it was.
  expect(formatUrl('//[')).toBe('//[')
  expect(log).toHaveBeenCalledWith('[tools] formatUrl failed: //[', expect.any(Error))
})
