declare global {
  interface Window {
    /** What the provider has brought back to this page. */
    __mivoCallback?: Pick<Location, 'search' | 'hash'>
  }
}

/**
 * Takes what the provider brings back, the token among it, out of the page's address, which other
 * scripts read and report. It is also written into static pages as text, so it stands on its own.
 */
export function takeCallback() {
  const { search, hash, pathname } = window.location
  if (search || hash || !window.__mivoCallback) {
    window.__mivoCallback = { search, hash }
    window.history.replaceState(window.history.state, '', pathname)
  }
  return window.__mivoCallback
}

/** For the static page, where it runs before anything else looks at the address. */
export const takeCallbackScript = `(${takeCallback})()`
