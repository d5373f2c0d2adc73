import { matchRoutes, type RouteObject } from 'react-router'
import { whenQuiet } from '#/core/whenQuiet'
import { getPathnameFromAppHref } from '#/navigation/paths/appPaths'
import { routes } from './routes'

type LazyRoute = RouteObject & { lazy: () => Promise<object> }

const lazyRoutesOf = (path: string) =>
  (matchRoutes(routes, path) ?? [])
    .map(({ route }) => route)
    .filter((route): route is LazyRoute => Boolean(route.lazy))

/** Puts the screen's code into the routes of the first page, so that it is drawn without a wait. */
export const loadFirstScreen = (path: string) =>
  Promise.all(
    lazyRoutesOf(path).map(async (route) => {
      Object.assign(route, await route.lazy(), { lazy: undefined })
    }),
  )

const asked = new Set<string>()

/** Fetches a screen's code ahead of the tap. */
export function prefetchScreenCode(href: string) {
  const pathname = getPathnameFromAppHref(href)
  if (asked.has(pathname)) return
  asked.add(pathname)
  whenQuiet(() =>
    Promise.all(lazyRoutesOf(pathname).map((route) => route.lazy())).catch(
      () => void asked.delete(pathname),
    ),
  )
}
