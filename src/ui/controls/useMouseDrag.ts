import { useRef, type MouseEvent } from 'react'

/** Pointer travel in px that makes a press a drag and no click. */
const DRAG = 4

/** Handlers for a strip that a mouse can drag to the sides, as a finger can anyway. */
export function useMouseDrag(enabled = true) {
  const drag = useRef({ active: false, moved: false, x: 0, scrollLeft: 0 })
  if (!enabled) return {}
  const end = () => {
    drag.current.active = false
  }
  return {
    onMouseDown: ({ clientX, currentTarget: { scrollLeft } }: MouseEvent) => {
      drag.current = { active: true, moved: false, x: clientX, scrollLeft }
    },
    onMouseMove: ({ clientX, currentTarget }: MouseEvent) => {
      const { active, x, scrollLeft } = drag.current
      if (!active) return
      if (Math.abs(clientX - x) > DRAG) drag.current.moved = true
      currentTarget.scrollLeft = scrollLeft - (clientX - x)
    },
    onMouseUp: end,
    onMouseLeave: end,
    // The click that ends a drag chooses nothing.
    onClickCapture: (event: MouseEvent) => {
      if (!drag.current.moved) return
      drag.current.moved = false
      event.preventDefault()
      event.stopPropagation()
    },
  }
}
