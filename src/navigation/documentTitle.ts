import { formatText } from '#/core/language/texts'
import { withoutLocale } from './paths/appPaths'

export interface TitleTexts {
  title?: string
  titleTemplate?: string
  /** Page titles by the path below the locale: "community/search". */
  routes?: Record<string, string | undefined>
}

let override: string | null = null
const listeners = new Set<() => void>()

/** A screen's own title in place of its route's, until it is set to null. */
export function setDocumentTitleOverride(title: string | null | undefined): void {
  const next = (typeof title === 'string' && title.trim()) || null
  if (next === override) return
  override = next
  for (const listener of listeners) listener()
}

export const getDocumentTitleOverride = () => override

export function subscribeDocumentTitleOverride(listener: () => void): () => void {
  listeners.add(listener)
  return () => listeners.delete(listener)
}

/** The key of a path in the route titles: "community/search" of "/en/community/search/". */
export const stripLocaleFromPathname = (path: string, locale: string) =>
  withoutLocale(path, locale).slice(1)

/** The title of a route, or of the nearest one above it that has any. */
export function matchRouteEntry(path: string, routes: TitleTexts['routes'] = {}) {
  const segments = path.split('/').filter(Boolean)
  for (; segments.length; segments.pop()) {
    const key = segments.join('/')
    const title = Object.prototype.hasOwnProperty.call(routes, key) && routes[key]?.trim()
    if (title) return { key, title }
  }
  return null
}

export function resolveDocumentTitle(
  pathname: string,
  locale: string,
  texts: TitleTexts,
  ownTitle: string | null,
): string {
  const site = texts.title?.trim() || 'MIVO AI'
  const route = stripLocaleFromPathname(pathname, locale)
  const page = ownTitle?.trim() || matchRouteEntry(route, texts.routes)?.title
  if (!page || page === site) return site
  return formatText(texts.titleTemplate || '{page} · {site}', { page, site })
}
