declare global {
  interface Window {
    __MIVO_IN_SITE_HISTORY_INSTALLED__?: boolean
  }
}

/** How many entries of the tab's history are ours, up to and including the current one. */
let depth = 1
const listeners = new Set<() => void>()

function setDepth(value: number) {
  const next = Math.max(1, Math.floor(value))
  if (next === depth) return
  depth = next
  for (const listener of listeners) listener()
}

function navigationIndex(): number | undefined {
  // Older web views have no navigation interface.
  const index = (window.navigation as Navigation | undefined)?.currentEntry?.index
  return typeof index === 'number' && index >= 0 ? index : undefined
}

/** Of no use where the browser numbers the entries. */
function cameFromThisSite(): boolean {
  const { href, hash, origin } = window.location
  // A tab that a link has opened begins here, whatever page had the link.
  if (window.history.length < 2) return false
  try {
    // A reload by script names the page itself: that is no step to go back.
    const isReload = document.referrer === href.slice(0, href.length - hash.length)
    return !isReload && new URL(document.referrer).origin === origin
  } catch {
    return false
  }
}

export function ensureInSiteHistoryTracking(): void {
  if (typeof window === 'undefined' || window.__MIVO_IN_SITE_HISTORY_INSTALLED__) return
  window.__MIVO_IN_SITE_HISTORY_INSTALLED__ = true

  const index = navigationIndex()
  depth = index === undefined ? (cameFromThisSite() ? 2 : 1) : index + 1

  const push = window.history.pushState
  window.history.pushState = function (...entry) {
    push.apply(window.history, entry)
    setDepth(depth + 1)
  }
  window.addEventListener('popstate', () => {
    const at = navigationIndex()
    setDepth(at === undefined ? depth - 1 : at + 1)
  })
}

/** Whether a step back stays inside the product. */
export function canGoBackInSite(): boolean {
  ensureInSiteHistoryTracking()
  return depth > 1
}

/** For `useSyncExternalStore`, together with `canGoBackInSite`. */
export function subscribeInSiteHistory(listener: () => void): () => void {
  ensureInSiteHistoryTracking()
  listeners.add(listener)
  return () => listeners.delete(listener)
}
