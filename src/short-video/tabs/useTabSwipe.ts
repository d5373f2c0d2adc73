import { useLayoutEffect, useRef, type TouchEvent } from 'react'

const START_PX = 12
const COMMIT_PX = 56
/** How much more sideways than up or down a swipe must be. */
const SLANT = 1.2
const SETTLE_MS = 180

/** What lies over the clips: a seek bar is dragged sideways itself, a sheet has nothing to do with tabs. */
const OVER_CLIPS = '[role="slider"], [role="dialog"]'

const isSideways = (dx: number, dy: number, least: number) =>
  Math.abs(dx) >= least && Math.abs(dx) >= SLANT * Math.abs(dy)

/**
 * Moves the element with a finger that goes sideways and, when that went far enough, on to the next
 * or the previous place. The element has no transform at rest, else fixed layers inside would move.
 */
export function useTabSwipe(place: number, count: number, onChoose: (place: number) => void) {
  const track = useRef<HTMLDivElement>(null)
  const start = useRef<{ x: number; y: number; isSideways: boolean } | null>(null)
  const timer = useRef(0)

  const rest = () => {
    clearTimeout(timer.current)
    track.current?.removeAttribute('style')
  }
  // The chosen tab has taken its place: the way there is done.
  useLayoutEffect(() => rest, [place])

  const moveTo = (x: string) => track.current?.style.setProperty('transform', `translateX(${x})`)

  const settle = (step: number) => {
    track.current?.style.setProperty('transition', `transform ${SETTLE_MS}ms ease-out`)
    moveTo(`${-100 * step}%`)
    timer.current = window.setTimeout(() => (step ? onChoose(place + step) : rest()), SETTLE_MS)
  }
  const movementOf = ({ clientX, clientY }: { clientX: number; clientY: number }) =>
    [clientX - start.current!.x, clientY - start.current!.y] as const

  return {
    ref: track,
    onTouchStart: ({ touches, target }: TouchEvent) => {
      rest()
      const finger = touches[0]
      start.current =
        finger && touches.length === 1 && !(target as Element).closest(OVER_CLIPS)
          ? { x: finger.clientX, y: finger.clientY, isSideways: false }
          : null
    },
    onTouchMove: ({ touches }: TouchEvent) => {
      const finger = touches[0]
      if (!start.current || !finger || touches.length > 1) return
      const [dx, dy] = movementOf(finger)
      start.current.isSideways ||= isSideways(dx, dy, START_PX)
      const hasNeighbour = dx < 0 ? place < count - 1 : place > 0
      if (start.current.isSideways) moveTo(hasNeighbour ? `${dx}px` : '0')
    },
    onTouchEnd: ({ changedTouches }: TouchEvent) => {
      const finger = changedTouches[0]
      if (!start.current?.isSideways || !finger) return
      const [dx, dy] = movementOf(finger)
      start.current = null
      const step = isSideways(dx, dy, COMMIT_PX) ? -Math.sign(dx) : 0
      settle(place + step >= 0 && place + step < count ? step : 0)
    },
    onTouchCancel: () => {
      if (start.current?.isSideways) settle(0)
      start.current = null
    },
  }
}
