import { useEffect, useLayoutEffect } from 'react'
import { useLocation, useNavigation } from 'react-router'
import { useUIStore } from '#/core/useUIStore'
import { renewMainMedia } from '#/media/release/mediaRelease'
import { isMediaViewerAppRoute } from '#/navigation/paths/appPaths'
import { ScreenState } from '#/ui/states/ScreenState'
import { CoverLayout } from './CoverLayout'
import styles from './ViewerLayout.module.css'

const showPage = () => useUIStore.getState().setMediaViewerOverlayOpen(false)

/** The media viewers lie over the page that they are opened from, which waits as it was. */
export function ViewerLayout() {
  const location = useLocation()
  const isMoving = useNavigation().state !== 'idle'
  const isOpening = useUIStore((ui) => ui.mediaViewerOverlayOpen)
  const hasViewer = isMediaViewerAppRoute(location.pathname)

  // The page is hidden before a viewer opens. Show it again also when the viewer did not open.
  useLayoutEffect(() => {
    if (!isMoving) showPage()
  }, [isMoving, location])
  // After a step back that comes before the viewer was drawn, both are what they were all along.
  useEffect(() => {
    window.addEventListener('popstate', showPage)
    return () => window.removeEventListener('popstate', showPage)
  }, [])

  // Opening has emptied the page's clips: on return they need new elements.
  const isCovered = isOpening || hasViewer
  useLayoutEffect(() => {
    if (isCovered) return renewMainMedia
  }, [isCovered])

  return (
    <CoverLayout
      covers={isMediaViewerAppRoute}
      opening={isOpening && <ScreenState is="loading" className={styles.opening} />}
    />
  )
}
