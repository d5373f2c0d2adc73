import { useEffect } from 'react'

/** Two taps on one place within this time are a double tap. */
const DOUBLE_TAP_MS = 300
const SAME_PLACE_PX = 24

interface Tap {
  event: MouseEvent
  /** What it pressed, if it was a control. */
  control: Element | null
  path: string
}

/** A mouse counts its clicks itself; a finger does not. */
const isSecondHalf = (event: MouseEvent, { event: first }: Tap, pointer: string) =>
  event.timeStamp - first.timeStamp < DOUBLE_TAP_MS &&
  Math.hypot(event.clientX - first.clientX, event.clientY - first.clientY) < SAME_PLACE_PX &&
  (pointer !== 'mouse' || event.detail > 1)

/** Whether something else lies there by now: another page, what the tap has opened, or what it has bared. */
function hasChanged({ event, control, path }: Tap) {
  if (window.location.pathname !== path) return true
  if (!control) return !(event.target as Element).isConnected
  return !control.contains(document.elementFromPoint(event.clientX, event.clientY))
}

/**
 * Many people tap twice where once will do. What the first tap has brought beneath the finger must
 * not be hit by the second: it would close the dialog just opened, or press what lay under the last.
 */
export function useSingleTaps() {
  useEffect(() => {
    let last: Tap | undefined
    // Not every browser says it of the click itself.
    let pointer = ''
    const notePointer = ({ pointerType }: PointerEvent) => {
      pointer = pointerType
    }
    const hear = (event: MouseEvent) => {
      // A key that presses a button, or a script.
      if (!event.detail) return
      if (last && isSecondHalf(event, last, pointer) && hasChanged(last)) {
        event.preventDefault()
        event.stopImmediatePropagation()
      } else {
        const control = (event.target as Element).closest('a, button, [role=button]')
        last = { event, control, path: window.location.pathname }
      }
    }
    window.addEventListener('pointerdown', notePointer, true)
    window.addEventListener('click', hear, true)
    return () => {
      window.removeEventListener('pointerdown', notePointer, true)
      window.removeEventListener('click', hear, true)
    }
  }, [])
}
