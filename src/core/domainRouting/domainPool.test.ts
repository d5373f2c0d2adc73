/*
 * Checks the pure functions behind the choice of an origin: text becomes an https origin or null,
 * an answer becomes a pool or null, and a pool becomes an ordered list to try.
 */
import { expect, test } from 'vitest'
import {
  buildApiBaseUrl,
  isSameDomain,
  normalizeDomainOrigin,
  parseDomainPoolResponse,
  pickDomainPoolCandidates,
} from './domainPool'

test.each([
  ['a.example', 'https://a.example'],
  [' //A.example/ ', 'https://a.example'],
  ['https://a.example:8443', 'https://a.example:8443'],
  ['HTTPS://a.example:443/', 'https://a.example'],
  ['http://a.example', null],
  ['https://a.example/api', null],
  ['https://a.example/?x', null],
  ['https://a.example/#x', null],
  ['https://user@a.example', null],
  ['javascript:alert(1)', null],
  ['capacitor://localhost', null],
  ['  ', null],
  [7, null],
])('%s as an origin: %s', (value, expected) => {
  // Anything beyond scheme, host and port makes the value no origin; the default port 443 and a
  // final slash disappear.
  expect(normalizeDomainOrigin(value)).toBe(expected)
})

test('capitals, "www." and a trailing dot make no other site', () => {
  expect(isSameDomain('WWW.A.example.', 'a.example')).toBe(true)
  expect(isSameDomain('b.a.example', 'a.example')).toBe(false)
  // Two empty names are equal as text, but an empty domain gives no origin and so matches nothing.
  expect(isSameDomain('', '')).toBe(false)
})

test.each([
  [
    { success: true, data: { is_mainland: false, overseas: ['b', 'b', 'http://c'] } },
    ['https://b'],
  ],
  [{ data: { isMainland: true, domestic: ['a'], overseas: ['b'] } }, ['https://a']],
  [{ success: false, data: { is_mainland: true, domestic: ['a'] } }, null],
  [{ success: true, data: { domestic: ['a'] } }, null],
  [{ success: true }, null],
  [null, null],
])('the pool in %j leads to %j', (answer, expected) => {
  const pool = parseDomainPoolResponse(answer)
  // A missing `success` is accepted, only false refuses; a missing region flag gives no pool.
  expect(pool && pickDomainPoolCandidates(pool)).toEqual(expected)
})

test('without a region the domestic origins come first', () => {
  const pool = { isMainland: null, domestic: ['a', 'b'], overseas: ['b', 'c'] }
  // b is in both lists and keeps its first place.
  expect(pickDomainPoolCandidates(pool)).toEqual(['https://a', 'https://b', 'https://c'])
  // The second argument overrides the pool's unknown region, so only the overseas list counts.
  expect(pickDomainPoolCandidates(pool, false)).toEqual(['https://b', 'https://c'])
})

test('every origin serves the API under the same path', () => {
  expect(buildApiBaseUrl('a.example')).toBe('https://a.example/api')
  // An http origin is refused, which leaves the default base.
  expect(buildApiBaseUrl('http://a.example')).toBe('/api')
})
