import { cleanup, configure } from '@testing-library/react'
import { BroadcastChannel } from 'node:worker_threads'
import { afterEach, vi } from 'vitest'

if (typeof window !== 'undefined') {
  configure({ asyncUtilTimeout: 10_000 })
  // The document of the tests has none of these; what needs a real one is tested in a browser.
  globalThis.BroadcastChannel ??= BroadcastChannel as unknown as typeof globalThis.BroadcastChannel
  window.matchMedia ??= (query) =>
    ({
      matches: false,
      media: query,
      addEventListener: () => {},
      removeEventListener: () => {},
    }) as unknown as MediaQueryList

  afterEach(() => {
    cleanup()
    // The next test must not find the toasts of this one.
    document.body.replaceChildren()
    vi.useRealTimers()
    vi.unstubAllGlobals()
    localStorage.clear()
    sessionStorage.clear()
  })
}
