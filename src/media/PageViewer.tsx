import { useLayoutEffect, type ReactNode } from 'react'
import { useInPageMediaViewer } from './useInPageMediaViewer'
import { releaseVideosInMediaViewer } from './release/mediaRelease'
import { ViewerScreen } from './ViewerScreen'

interface Props {
  label: string
  /** The same function as long as it is open. */
  onClose: () => void
  children: ReactNode
}

/** Shows one item of a page over the whole window. The page stays beneath: make it `inert` meanwhile. */
export function PageViewer({ label, onClose, children }: Props) {
  useInPageMediaViewer(onClose)
  // While its clips are still there to be emptied.
  useLayoutEffect(() => releaseVideosInMediaViewer, [])
  return (
    <ViewerScreen label={label} inPage onClose={onClose}>
      {children}
    </ViewerScreen>
  )
}
