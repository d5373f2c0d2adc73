import { useLayoutEffect, type ReactNode } from 'react'
import { useFocusInside } from '#/ui/layers/useFocusInside'
import { useInPageMediaViewer } from '#/ui/layers/useInPageMediaViewer'
import { useLayer } from '#/ui/layers/useLayer'
import { MEDIA_VIEWER_ROOT_ATTR, releaseVideosInMediaViewer } from './release/mediaRelease'
import styles from './PageViewer.module.css'

interface Props {
  label: string
  /** The same function as long as it is open. */
  onClose: () => void
  children: ReactNode
}

/** Shows one item of a page over the whole window. The page stays beneath: make it `inert` meanwhile. */
export function PageViewer({ label, onClose, children }: Props) {
  useLayer(true, onClose)
  useInPageMediaViewer(onClose)
  // While its clips are still there to be emptied.
  useLayoutEffect(() => releaseVideosInMediaViewer, [])
  return (
    <div
      {...useFocusInside(true)}
      role="dialog"
      aria-modal
      aria-label={label}
      className={styles.viewer}
      {...{ [MEDIA_VIEWER_ROOT_ATTR]: '' }}
    >
      {children}
    </div>
  )
}
