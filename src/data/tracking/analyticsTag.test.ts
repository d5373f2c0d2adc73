import { expect, test, vi } from 'vitest'
import { execGTagEvent } from './analyticsTag'

test.each([undefined, 'blocked', vi.fn().mockThrow(new Error('blocked'))])(
  'a tag that is %s stops nobody',
  (gtag) => {
    vi.stubGlobal('gtag', gtag)
    expect(() => execGTagEvent('login', { result: 'success' })).not.toThrow()
  },
)
