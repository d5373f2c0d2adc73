import {
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  type KeyboardEvent,
  type PointerEvent,
} from 'react'
import type { DramaSegment } from '../dramaRecords'
import { followHeldPointer, type Press } from './followHeldPointer'

interface Options {
  segments: readonly DramaSegment[]
  onSegmentsChange: (segments: DramaSegment[]) => void
  onActiveChange: (id: string) => void
}

/** How long a dropped tile glides into its place, as in `LiftedTile.module.css`. */
const SETTLE_MS = 180
const KEY_STEPS: Partial<Record<string, number>> = { ArrowLeft: -1, ArrowRight: 1 }

const tileAt = (element: EventTarget | null) =>
  (element as Element | null)?.closest<HTMLElement>('[data-segment-id]')

/** Hold a tile, then drag it: the list takes its new order at every tile that is passed. */
export function useLongPressReorder(options: Options) {
  const latest = useRef(options)
  useLayoutEffect(() => {
    latest.current = options
  })
  const strip = useRef<HTMLElement>(null)
  const ghost = useRef<HTMLDivElement>(null)
  /** The tile that left its place; after the drop, until it is back. */
  const [lifted, setLifted] = useState<Press | null>(null)
  const [isDragging, setIsDragging] = useState(false)
  const hasMoved = useRef(false)
  const settling = useRef<ReturnType<typeof setTimeout>>(undefined)

  const placeOf = (id?: string) => latest.current.segments.findIndex((other) => other.id === id)
  const moveTo = (id: string | undefined, to: number) => {
    const { segments, onSegmentsChange } = latest.current
    const from = placeOf(id)
    if (!segments[from] || !segments[to] || from === to) return
    const next = [...segments]
    next.splice(to, 0, ...next.splice(from, 1))
    onSegmentsChange(next)
  }

  const [pointer] = useState(() =>
    followHeldPointer({
      lift(press) {
        clearTimeout(settling.current)
        setLifted(press)
        setIsDragging(true)
        // Before a first tap, browsers refuse it and complain.
        if (navigator.userActivation?.hasBeenActive !== false) navigator.vibrate?.(20)
      },
      move({ id, x, y, box }, { clientX, clientY }) {
        hasMoved.current = true
        moveGhost(ghost.current, box.left + clientX - x, box.top + clientY - y)
        const target = tileAt(document.elementFromPoint(clientX, clientY))
        if (target) moveTo(id, placeOf(target.dataset.segmentId))
      },
      drop({ id }, { type }) {
        setIsDragging(false)
        // Phones send no click after a long press.
        if (!hasMoved.current && type === 'pointerup') latest.current.onActiveChange(id)
        const place = strip.current?.querySelector(`[data-segment-id="${id}"]`)
        if (place) {
          const { left, top } = place.getBoundingClientRect()
          moveGhost(ghost.current, left, top)
        }
        settling.current = setTimeout(() => {
          setLifted(null)
          hasMoved.current = false
        }, SETTLE_MS)
      },
    }),
  )

  useEffect(() => {
    const element = strip.current
    // There before any touch begins: only then do browsers wait for its word before they scroll.
    const holdStill = (event: TouchEvent) => {
      if (pointer.isDragging() && event.cancelable) event.preventDefault()
    }
    element?.addEventListener('touchmove', holdStill, { passive: false })
    return () => {
      element?.removeEventListener('touchmove', holdStill)
      clearTimeout(settling.current)
      pointer.stop()
    }
  }, [pointer])

  const [handlers] = useState(() => ({
    onPointerDown(
      { button, pointerId, clientX, clientY, currentTarget }: PointerEvent,
      id: string,
    ) {
      if (button) return
      hasMoved.current = false
      const box = currentTarget.getBoundingClientRect()
      pointer.press({ id, pointerId, x: clientX, y: clientY, box })
    },
    onClickSelect(id: string) {
      // The click that ends a drag chooses nothing.
      if (!hasMoved.current) latest.current.onActiveChange(id)
    },
    /** For those who use no pointer. */
    onKeyDown(event: KeyboardEvent) {
      const step = KEY_STEPS[event.key]
      const id = tileAt(event.target)?.dataset.segmentId
      if (!step || !id || !event.shiftKey) return
      event.preventDefault()
      moveTo(id, placeOf(id) + step)
    },
  }))
  return { strip, ghost, lifted, isDragging, ...handlers }
}

/** Past React, so that it stays under the finger at every frame. */
function moveGhost(ghost: HTMLElement | null, x: number, y: number) {
  if (ghost) ghost.style.transform = `translate3d(${x}px, ${y}px, 0)`
}
