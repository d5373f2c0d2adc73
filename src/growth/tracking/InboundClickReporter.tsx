import { useLayoutEffect } from 'react'
import { useLocation } from 'react-router'

/** Reports where a visitor comes from, for every query that the page is opened with. */
export function InboundClickReporter() {
  const { search } = useLocation()
  useLayoutEffect(() => {
    // Kept at once: by the time that the code is there, people may have moved on.
    const { href } = window.location
    void import('#/data/attribution/inboundClick').then(
      ({ reportInboundClickFromUrl }) => reportInboundClickFromUrl(href),
      () => {},
    )
  }, [search])
  return null
}
