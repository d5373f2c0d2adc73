/*
 * Turns pointer events on a tile into a call that reorders the list. The handlers made for each
 * key share one ref with the drag in progress, and a state from which the caller can draw the
 * dragged tile and its target. A press records the start, moves beyond a threshold show the
 * target, and a release hands both keys to `onMove` before everything is reset.
 */
import { useRef, useState, type PointerEvent } from 'react'

export const KEY_ATTRIBUTE = 'data-publish-media-key'
const STARTS_AFTER_PX = 8

interface Drag {
  source: string
  pointerId: number
  x: number
  y: number
  isMoving: boolean
}

/** The tile at a point, other than the one that is dragged. */
function tileAt({ clientX: x, clientY: y, currentTarget }: PointerEvent, source: string) {
  // The pointer is captured by the dragged tile, so the event's own target can't tell what lies
  // beneath. The boxes are measured instead, which needs all tiles under one parent.
  const tiles = currentTarget.parentElement?.querySelectorAll(`[${KEY_ATTRIBUTE}]`) ?? []
  const tile = [...tiles].find((element) => {
    const box = element.getBoundingClientRect()
    return x >= box.left && x <= box.right && y >= box.top && y <= box.bottom
  })
  const key = tile?.getAttribute(KEY_ATTRIBUTE)
  return key && key !== source ? key : null
}

/** Sorts tiles by dragging one onto another, by mouse, pen or finger. */
export function useMediaDrag(enabled: boolean, onMove: (source: string, target: string) => void) {
  // A ref, so that a move right after the press finds the drag without waiting for a render.
  const drag = useRef<Drag | null>(null)
  const [shown, setShown] = useState<{ source: string; target: string | null } | null>(null)

  function end(event: PointerEvent<HTMLElement>) {
    if (event.currentTarget.hasPointerCapture(event.pointerId)) {
      event.currentTarget.releasePointerCapture(event.pointerId)
    }
    drag.current = null
    setShown(null)
  }
  const consume = (event: PointerEvent) => {
    event.preventDefault()
    event.stopPropagation()
  }
  const own = ({ pointerId }: PointerEvent) =>
    drag.current?.pointerId === pointerId ? drag.current : null

  const handlers = (key: string) => ({
    onPointerDown(event: PointerEvent<HTMLElement>) {
      const isOtherButton = event.pointerType === 'mouse' && event.button !== 0
      // A second finger can't take over: one drag runs at a time.
      if (!enabled || drag.current || isOtherButton) return
      if ((event.target as Element).closest('button')) return
      const { pointerId, clientX: x, clientY: y } = event
      drag.current = { source: key, pointerId, x, y, isMoving: false }
      event.currentTarget.setPointerCapture(pointerId)
    },
    onPointerMove(event: PointerEvent<HTMLElement>) {
      const now = own(event)
      if (!now) return
      const way = Math.hypot(event.clientX - now.x, event.clientY - now.y)
      // From (10, 10) to (14, 13) is 5 px, still a plain press. Once moving, a return to the start
      // doesn't stop the drag.
      if (!now.isMoving && way < STARTS_AFTER_PX) return
      now.isMoving = true
      consume(event)
      setShown({ source: now.source, target: tileAt(event, now.source) })
    },
    onPointerUp(event: PointerEvent<HTMLElement>) {
      const now = own(event)
      if (!now) return
      if (now.isMoving) {
        consume(event)
        const target = tileAt(event, now.source)
        if (target) onMove(now.source, target)
      }
      end(event)
    },
    onPointerCancel(event: PointerEvent<HTMLElement>) {
      if (own(event)) end(event)
    },
  })
  return { shown, handlers }
}
