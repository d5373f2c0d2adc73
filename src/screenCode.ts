import { matchRoutes, type RouteObject } from 'react-router'
import { firstScreenLoaded } from '#/core/firstScreenLoaded'
import { whenIdle } from '#/core/whenIdle'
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
let queue: Promise<void> | undefined

/** Fetches a screen's code ahead of the tap: one after another, and never beside something urgent. */
export function prefetchScreenCode(href: string) {
  const pathname = getPathnameFromAppHref(href)
  if (asked.has(pathname)) return
  asked.add(pathname)
  queue = (queue ?? firstScreenLoaded())
    .then(() => new Promise<void>((idle) => void whenIdle(idle, 2500, 320)))
    .then(() => Promise.all(lazyRoutesOf(pathname).map((route) => route.lazy())))
    .then(
      () => {},
      () => void asked.delete(pathname),
    )
}
