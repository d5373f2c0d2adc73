import { PageClickTracker } from '#/growth/tracking/PageClickTracker'
import { PageViewTracker } from '#/growth/tracking/PageViewTracker'
import { UrlPathHistoryRecorder } from './UrlPathHistoryRecorder'

/** All that takes note of the pages people open. They do not see it, so it loads late. */
export default function PageTrackers() {
  return (
    <>
      <UrlPathHistoryRecorder />
      <PageViewTracker />
      <PageClickTracker />
    </>
  )
}
