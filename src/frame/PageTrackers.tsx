import { PageClickTracker } from '#/growth/PageClickTracker'
import { PageViewTracker } from '#/growth/PageViewTracker'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { UrlPathHistoryRecorder } from './UrlPathHistoryRecorder'

/** All of them read the query, which a static page does not know. */
export function PageTrackers() {
  return (
    <BrowserOnly>
      <UrlPathHistoryRecorder />
      <PageViewTracker />
      <PageClickTracker />
    </BrowserOnly>
  )
}
