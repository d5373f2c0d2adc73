import { useEffect } from 'react'
import { createRoot, hydrateRoot } from 'react-dom/client'
import { createBrowserRouter, matchRoutes, RouterProvider } from 'react-router'
import { ensureNativeDomainRoutingReady } from '#/core/domainRouting/domainRouting'
import { safeLocal } from '#/core/safeStorage'
import { SIGN_IN_LEFTOVERS } from '#/core/session/useUserStore'
import { hideDeadPictures } from '#/media/picture/hideDeadPictures'
import { setScreenPrefetch } from '#/navigation/prefetch/screenPrefetch'
import { routes } from './routes'
import { loadFirstScreen, prefetchScreenCode } from './screenCode'
import './styles/global.css'

// Inside the phone shell every request waits for a backend origin, so the search starts first.
void ensureNativeDomainRoutingReady()

// A sign-in popup whose page had gone may have left its token here.
safeLocal.remove(SIGN_IN_LEFTOVERS.popupResult)

setScreenPrefetch(prefetchScreenCode)
hideDeadPictures()

const container = document.getElementById('app')!

void start()

async function start() {
  let path: string
  let isLoaded: boolean
  do {
    path = window.location.pathname
    isLoaded = await loadFirstScreen(path).then(
      () => true,
      () => false,
    )
    // A step back during the wait changes the address: then that screen's code is needed.
  } while (path !== window.location.pathname)
  const passOnSteps = holdSteps()
  const app = <App router={createBrowserRouter(routes)} onDrawn={passOnSteps} />
  // A host may serve the not-found page for an address that the client knows; it is drawn anew.
  const route = matchRoutes(routes, path)?.pop()?.route.id ?? ''
  const drawn = container.dataset
  const isDrawn = isLoaded && drawn.path === path && drawn.route === route
  if (isDrawn) hydrateRoot(container, app)
  else createRoot(container).render(app)
}

/**
 * Until its first drawing the router misses steps in the history. This holds them back; call what it
 * returns to let them through.
 */
function holdSteps() {
  let isHeld = false
  const hold = (event: Event) => {
    event.stopImmediatePropagation()
    isHeld = true
  }
  window.addEventListener('popstate', hold, true)
  return () => {
    window.removeEventListener('popstate', hold, true)
    if (isHeld) window.dispatchEvent(new PopStateEvent('popstate', { state: history.state }))
  }
}

interface AppProps {
  router: ReturnType<typeof createBrowserRouter>
  onDrawn: () => void
}

function App({ router, onDrawn }: AppProps) {
  useEffect(onDrawn, [onDrawn])
  // As a transition React draws the next screen in slices, with frames between them, and comes later.
  return <RouterProvider router={router} useTransitions={false} />
}
