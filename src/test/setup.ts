import { cleanup, configure } from '@testing-library/react'
import { afterEach, vi } from 'vitest'

if (typeof window !== 'undefined') {
  // Only a failing test waits this long; a busy machine makes others wait as well.
  configure({ asyncUtilTimeout: 4000 })
  // The document of the tests has none of these; what needs a real one is tested in a browser.
  window.matchMedia ??= (query) =>
    ({
      matches: false,
      media: query,
      addEventListener: () => {},
      removeEventListener: () => {},
    }) as unknown as MediaQueryList

  afterEach(() => {
    cleanup()
    vi.useRealTimers()
    vi.unstubAllGlobals()
    localStorage.clear()
    sessionStorage.clear()
  })
}
