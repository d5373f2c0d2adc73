import { useEffect } from 'react'

/** Two taps on one place within this time are a double tap. */
const DOUBLE_TAP_MS = 300
const SAME_PLACE_PX = 24

const controlOf = ({ target }: Event) =>
  (target as Element).closest('a, button, [role=button]') ?? (target as Element)

/**
 * Many people tap twice where once will do. When the first tap has led to another page, or has
 * closed what was tapped, the second must not hit what has come to lie beneath the finger.
 */
export function useSingleTaps() {
  useEffect(() => {
    let last: { event: MouseEvent; control: Element; path: string } | undefined
    const hear = (event: MouseEvent) => {
      // A key that presses a button, or a script.
      if (!event.detail) return
      const { pathname } = window.location
      const isStray =
        last &&
        event.timeStamp - last.event.timeStamp < DOUBLE_TAP_MS &&
        Math.hypot(event.clientX - last.event.clientX, event.clientY - last.event.clientY) <
          SAME_PLACE_PX &&
        (pathname !== last.path || !last.control.isConnected || last.control.closest('[inert]'))
      if (isStray) {
        event.preventDefault()
        event.stopImmediatePropagation()
      } else {
        last = { event, control: controlOf(event), path: pathname }
      }
    }
    // Whoever has typed in between means the next tap.
    const forget = () => (last = undefined)
    window.addEventListener('click', hear, true)
    window.addEventListener('input', forget, true)
    return () => {
      window.removeEventListener('click', hear, true)
      window.removeEventListener('input', forget, true)
    }
  }, [])
}
