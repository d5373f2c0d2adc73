/*
 * Checks the three ways an address is handled: stripped of tokens before it is stored, reduced to
 * a path inside the app, or opened in a new window. Each table pairs an input with its exact
 * result, null or false meaning refused.
 */
import { afterEach, expect, test, vi } from 'vitest'
import { inAppPath, openOutside, stripTokens } from './safeAddresses'

test.each([
  ['/en/creation?a=%20b&&c#d=e?f', '/en/creation?a=%20b&&c#d=e?f'],
  ['?#', '?#'],
  ['/a?token=T&b=1', '/a?b=1'],
  ['/a?b=1&accessToken=T#access_token=T&status=0', '/a?b=1#status=0'],
  ['https://x.example/cb?code=1', 'https://x.example/cb'],
  ['/a?%74oken=T&b', '/a?b'],
  ['/a?%E0%A4%A=1&token', '/a?%E0%A4%A=1'],
  ['/a?promocode=1&mytoken=2', '/a?promocode=1&mytoken=2'],
])('%s is stored as %s', (address, expected) => {
  // Query and fragment are filtered apart, and a part left empty loses its "?" or "#" too. Names
  // are compared whole after decoding, so `%74oken` goes while `mytoken` stays.
  expect(stripTokens(address)).toBe(expected)
})

test.each([
  ['/en/creation?a=1#b', '/en/creation?a=1#b'],
  [`${window.location.origin}/en`, '/en'],
  ['//evil.example', null],
  ['/\\evil.example', null],
  ['\\\\evil.example', null],
  ['/\t/evil.example', null],
  ['/\n/evil.example', null],
  ['/.//evil.example', null],
  ['/en/..//evil.example', null],
  [`${window.location.origin}//evil.example`, null],
  [`${window.location.origin}@evil.example`, null],
  ['https://evil.example', null],
  ['javascript:alert(1)', null],
  [' java\tscript:alert(1)', null],
  ['data:text/html,x', null],
  [`blob:${window.location.origin}/1`, null],
  ['http://[', null],
  ['', null],
  [null, null],
])('%j leads inside the app to %s', (value, expected) => {
  // The parsed path decides, not the text: "/.//evil.example" resolves to "//evil.example", which
  // would name a host again.
  expect(inAppPath(value)).toBe(expected)
})

const open = vi.fn()
afterEach(() => open.mockReset())

test.each([
  ['https://a.example/x', true],
  ['tg://resolve?domain=x', true],
  ['itms-services://?action=download-manifest', true],
  ['javascript:alert(1)', false],
  [' java\nscript:alert(1)', false],
  ['data:text/html,<script>', false],
  ['file:///etc/passwd', false],
  ['intent://x#Intent;scheme=http;end', false],
  ['http://[', false],
])('%j opens outside: %s', (value, expected) => {
  vi.stubGlobal('open', open)
  expect(openOutside(value)).toBe(expected)
  // The window gets the parsed `href`, not the raw text; a refused address must not reach `open`
  // at all.
  expect(open.mock.calls).toEqual(
    expected ? [[new URL(value).href, '_blank', 'noopener,noreferrer']] : [],
  )
})
