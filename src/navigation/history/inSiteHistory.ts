import { isRecord } from '#/core/isRecord'
import { isValidLocale } from '#/core/language/locale'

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

/** The number that the router gives each entry, which survives reloads: 0 for its first one. */
const routerIndex = () => {
  const state: unknown = window.history.state
  return isRecord(state) ? Number(state.idx) || 0 : 0
}

/** Whether the page that led here is one of ours: the payment page may come from the same host. */
function cameFromThisSite(): boolean {
  const { href, hash, origin } = window.location
  // A tab that a link has opened begins here, whatever page had the link.
  if (window.history.length < 2) return false
  // A reload by script names the page itself: that is no step to go back.
  if (document.referrer === href.slice(0, href.length - hash.length)) return false
  const [host, path = ''] = document.referrer.split(`${origin}/`)
  return host === '' && isValidLocale(path.split(/[/?#]/)[0])
}

export function ensureInSiteHistoryTracking(): void {
  if (typeof window === 'undefined' || window.__MIVO_IN_SITE_HISTORY_INSTALLED__) return
  window.__MIVO_IN_SITE_HISTORY_INSTALLED__ = true

  const isFirst = navigationIndex() === undefined && routerIndex() === 0
  const before = isFirst && cameFromThisSite() ? 1 : 0
  const depthNow = () => (navigationIndex() ?? before + routerIndex()) + 1
  depth = depthNow()

  const push = window.history.pushState
  window.history.pushState = function (state: unknown, ...place) {
    // The router numbers its own entries only, and some screens add one.
    const idx = routerIndex() + 1
    push.call(window.history, { ...(isRecord(state) && state), idx }, ...place)
    setDepth(depthNow())
  }
  window.addEventListener('popstate', () => setDepth(depthNow()))
}

/** Whether a step back, or so many, stays inside the product. */
export function canGoBackInSite(steps = 1): boolean {
  ensureInSiteHistoryTracking()
  return depth > steps
}

/** For `useSyncExternalStore`, together with `canGoBackInSite`. */
export function subscribeInSiteHistory(listener: () => void): () => void {
  ensureInSiteHistoryTracking()
  listeners.add(listener)
  return () => listeners.delete(listener)
}
