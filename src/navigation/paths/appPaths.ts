import { localePath } from '#/core/language/locale'

/**
 * Home in a language. "/en" leads there as well, but by way of an empty page, and from home itself
 * it would leave a step back to the same place.
 */
export const homePath = (locale: string) => localePath(locale, '/creation')

/** Drops one final "/": "/en/creation/" and "/en/creation" are the same place. */
export const normalizeAppPath = (path: string) =>
  path.length > 1 && path.endsWith('/') ? path.slice(0, -1) : path

const segmentsOf = (path: string) => path.split('/').filter(Boolean)
const sectionOf = (path: string) => segmentsOf(path)[1]

function parse(href: string): URL | undefined {
  try {
    return new URL(href, window.location.origin)
  } catch {
    return undefined
  }
}

export const getPathnameFromAppHref = (href: string) => parse(href)?.pathname ?? href.split('?')[0]!

/** "?tab=topic" of an in-app address, or "". */
export const getSearchFromAppHref = (href: string) => parse(href)?.search ?? ''

export const isMediaViewerAppRoute = (path: string) =>
  ['media-viewer', 'short-drama-viewer'].includes(sectionOf(path) ?? '')

export const isCommunityAppRoute = (path: string) => sectionOf(path) === 'community'

/** Whether a path is this screen ("creation/tools") in any language, and not one below it. */
export const isScreenPath = (path: string, screen: string) =>
  segmentsOf(path).slice(1).join('/') === screen

export const isNotificationsAppRoute = (path: string) => sectionOf(path) === 'notifications'

export const getSidebarPrimaryNavKey = (path: string) => sectionOf(path) ?? 'home'

/** The path below the locale: "/community/topic" of "/en/community/topic", "/" of "/en". */
export function withoutLocale(path: string, locale: string): string {
  const segments = segmentsOf(path)
  return `/${(segments[0] === locale ? segments.slice(1) : segments).join('/')}`
}

export const getBottomTabKeyFromAbsolutePath = (path: string, locale: string) =>
  segmentsOf(withoutLocale(path, locale))[0]
