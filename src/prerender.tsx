/*
 * Draws routes to HTML strings outside the browser. The static handler matches a path and runs its
 * loaders, and the context it gives feeds the static router for one synchronous drawing. A
 * redirect or a route error throws, so that no such page is returned as if it were a good one.
 */
import { renderToString } from 'react-dom/server'
import {
  createStaticHandler,
  createStaticRouter,
  matchRoutes,
  StaticRouterProvider,
} from 'react-router'
import { locales } from '#/core/language/locale'
import { getOrvaneTranslations } from '#/core/language/translations'
import { routes, screens } from './routes'

export { locales, screens }

const handler = createStaticHandler(routes)

/** The page that is shared outside the product speaks its own language to search engines as well. */
export function ownHead(path: string): { title: string; description: string } | null {
  // The path starts with a slash, so the first part is empty: "/xx/download" gives "", "xx" and
  // "download".
  const [, locale, screen] = path.split('/')
  if (screen !== 'download') return null
  const { pageTitle, pageDescription } = getOrvaneTranslations(locale).components.downloadLanding
  return { title: pageTitle, description: pageDescription }
}

/** Draws one page as the client's first drawing will be. */
export async function render(path: string) {
  // Request needs an absolute address; the host only completes it.
  const context = await handler.query(new Request(`http://localhost${path}`))
  if (context instanceof Response) throw new Error(`${path} answers with a redirect`)
  const error = Object.values(context.errors ?? {})[0] as unknown
  if (error) throw new Error(`${path} cannot be drawn`, { cause: error })
  // With hydrate off, the router adds no script with its hydration data to the HTML.
  const html = renderToString(
    <StaticRouterProvider
      router={createStaticRouter(handler.dataRoutes, context)}
      context={context}
      hydrate={false}
    />,
  )
  // The last match is the deepest route; without a match or an id the result is "".
  return { html, route: matchRoutes(routes, path)?.at(-1)?.route.id ?? '' }
}
