import { useLayoutEffect, useRef } from 'react'
import { releaseAllMedia, releaseVideosInMainContent } from './mediaRelease'

/**
 * Frees the media of a section that is left. In the layout phase, before the next screen's elements
 * are in the document: later it would blank their pictures.
 */
export function useReleaseVideosOnUnmount(): void {
  useLayoutEffect(() => releaseAllMedia, [])
}

/** Frees the videos of the tab that is left; the cards of the new one start afresh. */
export function useReleaseVideosWhenTabChanges(tab: string | null | undefined): void {
  const last = useRef('')
  useLayoutEffect(() => {
    if (!tab) return
    if (last.current && last.current !== tab) releaseVideosInMainContent()
    last.current = tab
  }, [tab])
}
