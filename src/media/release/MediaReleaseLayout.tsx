import type { ReactNode } from 'react'
import { useReleaseVideosOnUnmount } from './useMediaRelease'

/** Surrounds the screens of one section; goes away, and its media with it, when people leave it. */
export function MediaReleaseLayout({ children }: { children: ReactNode }) {
  useReleaseVideosOnUnmount()
  return children
}
