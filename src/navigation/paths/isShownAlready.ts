import { getPathnameFromAppHref, getSearchFromAppHref, normalizeAppPath } from './appPaths'

/**
 * Pages by their path below the locale that complete their own address: the keys that tell what
 * they show, and what they write there for a link that leaves it out.
 */
const QUERIES: Record<string, Record<string, string>> = {
  '/works-wall': { type: 'video', sort: 'hot' },
  '/personal': { tab: 'works' },
  '/personal/user': { uid: '' },
}

/** Whether a link leads to what is there already: followed once more, it would make "Back" seem dead. */
export function isShownAlready(href: string, place: { pathname: string; search: string }): boolean {
  const path = normalizeAppPath(getPathnameFromAppHref(href))
  if (path !== normalizeAppPath(place.pathname)) return false
  const search = getSearchFromAppHref(href)
  const told = QUERIES[path.replace(/^\/[^/]*/, '')]
  if (!told) return search === place.search
  const [asked, shown] = [new URLSearchParams(search), new URLSearchParams(place.search)]
  return Object.entries(told).every(
    ([key, usual]) => (asked.get(key) ?? usual) === (shown.get(key) ?? usual),
  )
}
