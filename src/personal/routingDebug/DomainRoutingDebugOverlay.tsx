import { lazyExtra } from '#/core/lazyExtra'
import { settings } from '#/core/settings'
import { BrowserOnly } from '#/ui/BrowserOnly'

const DomainRoutingDebugPanel = lazyExtra(() => import('./DomainRoutingDebugPanel'))

/** Shows on a device how the backend was chosen, in builds that ask for it. */
export const DomainRoutingDebugOverlay = () =>
  settings.domainRoutingDebug ? (
    <BrowserOnly>
      <DomainRoutingDebugPanel />
    </BrowserOnly>
  ) : null
