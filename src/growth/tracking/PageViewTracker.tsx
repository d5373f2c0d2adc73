import { useEffect } from 'react'
import { reportPageView } from './trackedPages'
import { useTrackedPlace } from './useTrackedPlace'

/** A page that redirects at once, or sets its title a moment later, is one view. */
const SETTLED_MS = 80

/** Reports each page that is opened. */
export function PageViewTracker() {
  const place = useTrackedPlace()
  useEffect(() => {
    const timer = setTimeout(() => reportPageView(place), SETTLED_MS)
    return () => clearTimeout(timer)
  }, [place])
  return null
}
