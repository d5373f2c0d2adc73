import { useEffect } from 'react'
import { useUIStore } from '#/core/useUIStore'
import { usePageCovered } from '#/navigation/pageCover'

/**
 * For a viewer inside a page: the phone's back button closes it with this stable function, before
 * it leaves the page. Null while there is none.
 */
export function useInPageMediaViewer(close: (() => void) | null) {
  const covered = usePageCovered()
  useEffect(() => {
    if (covered || !close) return
    const { setCloseInPageMediaViewer } = useUIStore.getState()
    setCloseInPageMediaViewer(close)
    return () => setCloseInPageMediaViewer(null)
  }, [covered, close])
}
