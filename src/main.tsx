import { createRoot, hydrateRoot } from 'react-dom/client'
import { createBrowserRouter, matchRoutes, RouterProvider } from 'react-router'
import { ensureNativeDomainRoutingReady } from '#/core/domainRouting/domainRouting'
import { safeLocal } from '#/core/safeStorage'
import { SIGN_IN_LEFTOVERS } from '#/core/session/useUserStore'
import { setScreenPrefetch } from '#/navigation/prefetch/screenPrefetch'
import { routes } from './routes'
import { loadFirstScreen, prefetchScreenCode } from './screenCode'
import './styles/global.css'

// Inside the phone shell every request waits for a backend origin, so the search starts first.
void ensureNativeDomainRoutingReady()

// A sign-in popup whose page had gone may have left its token here.
safeLocal.remove(SIGN_IN_LEFTOVERS.popupResult)

setScreenPrefetch(prefetchScreenCode)

const container = document.getElementById('app')!
const { pathname } = window.location

loadFirstScreen(pathname).then(
  () => {
    const route = matchRoutes(routes, pathname)?.pop()?.route.id ?? ''
    // A host may serve the not-found page for an address that the client knows; it is drawn anew.
    start(container.dataset.route === route)
  },
  () => start(false),
)

function start(isDrawn: boolean) {
  const app = <RouterProvider router={createBrowserRouter(routes)} />
  if (isDrawn) hydrateRoot(container, app)
  else createRoot(container).render(app)
}
