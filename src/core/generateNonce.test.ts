import { afterEach, expect, test, vi } from 'vitest'
import { generateNonce } from './generateNonce'

afterEach(() => vi.unstubAllGlobals())

test('a random UUID, or without them a counted text', () => {
  expect(generateNonce()).toMatch(/^[\da-f]{8}-[\da-f]{4}-[\da-f]{4}-[\da-f]{4}-[\da-f]{12}$/)

  vi.stubGlobal('crypto', {})
  vi.spyOn(Math, 'random').mockReturnValue(0.5)
  const lastParts = Array.from({ length: 11 }, () => generateNonce().split('-')[3])
  expect(lastParts.join('')).toBe('123456789ab')
})
