import { lazy } from 'react'
import { settings } from '#/core/settings'
import { BrowserOnly } from '#/ui/BrowserOnly'

const DomainRoutingDebugPanel = lazy(() => import('./DomainRoutingDebugPanel'))

/** Shows on a device how the backend was chosen, in builds that ask for it. */
export const DomainRoutingDebugOverlay = () =>
  settings.domainRoutingDebug ? (
    <BrowserOnly>
      <DomainRoutingDebugPanel />
    </BrowserOnly>
  ) : null
