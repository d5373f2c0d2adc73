import { useCallback, useEffect, useRef, useSyncExternalStore } from 'react'
import { usePageCovered } from '#/navigation/pageCover'
import { getMainMediaReleaseEpoch, subscribeMainMediaRelease } from './mediaRelease'
import { releaseHtmlVideoElement } from './videoElement'

/**
 * For a clip without sound that plays in a page by itself, while `plays` and never under a viewer.
 * With `isScrolling` it stays as it is. Give the video element the key and the ref.
 */
export function useSilentClip(plays: boolean, isScrolling = false) {
  // A viewer opened over the page, or a tab switched beside it, has emptied its videos: they need
  // new elements.
  const key = useSyncExternalStore(subscribeMainMediaRelease, getMainMediaReleaseEpoch)
  const video = useRef<HTMLVideoElement>(null)
  const ref = useCallback((element: HTMLVideoElement) => {
    video.current = element
    return () => releaseHtmlVideoElement(element)
  }, [])

  const mayPlay = !usePageCovered() && plays
  useEffect(() => {
    const { current } = video
    if (!current || isScrolling) return
    if (!mayPlay) current.pause()
    else if (current.paused) current.play().catch(() => {})
  }, [mayPlay, isScrolling, key])

  return { key, ref }
}
