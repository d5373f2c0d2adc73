import { useEffect } from 'react'
import { MEDIA_VIEWER_ROOT_ATTR } from '#/media/release/mediaRelease'

/** Two taps on one place within this time are a double tap. */
const DOUBLE_TAP_MS = 300
const SAME_PLACE_PX = 24

const viewerOf = ({ target }: Event) =>
  (target as Element).closest(`[${MEDIA_VIEWER_ROOT_ATTR}]`) ?? undefined

/**
 * Many people tap twice where once will do. When the first tap has led to another page, or out of a
 * viewer over the whole window, the second must not hit what has come to lie beneath the finger.
 */
export function useSingleTaps() {
  useEffect(() => {
    let last: { event: MouseEvent; viewer?: Element; path: string } | undefined
    const hear = (event: MouseEvent) => {
      // A key that presses a button, or a script.
      if (!event.detail) return
      const { pathname } = window.location
      const isStray =
        last &&
        event.timeStamp - last.event.timeStamp < DOUBLE_TAP_MS &&
        Math.hypot(event.clientX - last.event.clientX, event.clientY - last.event.clientY) <
          SAME_PLACE_PX &&
        (pathname !== last.path || last.viewer?.isConnected === false)
      if (isStray) {
        event.preventDefault()
        event.stopImmediatePropagation()
      } else {
        last = { event, viewer: viewerOf(event), path: pathname }
      }
    }
    window.addEventListener('click', hear, true)
    return () => window.removeEventListener('click', hear, true)
  }, [])
}
