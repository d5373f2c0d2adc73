import { useEffect, useEffectEvent, useLayoutEffect, useRef } from 'react'
import { followTouch } from '#/ui/followTouch'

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
  const timer = useRef(0)

  const rest = () => {
    clearTimeout(timer.current)
    track.current?.removeAttribute('style')
  }
  // The chosen tab has taken its place: the way there is done.
  useLayoutEffect(() => rest, [place])

  const moveTo = (x: string) => track.current?.style.setProperty('transform', `translateX(${x})`)

  /** A step to the side, or 0 where no tab lies there. */
  const possible = useEffectEvent((step: number) =>
    place + step >= 0 && place + step < count ? step : 0,
  )
  const chooseNext = useEffectEvent((step: number) => onChoose(place + step))

  useEffect(() => {
    let start: { x: number; y: number; isSideways: boolean } | null = null
    const settle = (step: number) => {
      track.current?.style.setProperty('transition', `transform ${SETTLE_MS}ms ease-out`)
      moveTo(`${-100 * step}%`)
      timer.current = window.setTimeout(() => (step ? chooseNext(step) : rest()), SETTLE_MS)
    }
    return followTouch(track.current!, {
      onStart({ touches, target }) {
        rest()
        const finger = touches[0]
        start =
          finger && touches.length === 1 && !(target as Element).closest(OVER_CLIPS)
            ? { x: finger.clientX, y: finger.clientY, isSideways: false }
            : null
      },
      onMove(event) {
        const { touches } = event
        const finger = touches[0]
        if (!start || !finger || touches.length > 1) return
        const [dx, dy] = [finger.clientX - start.x, finger.clientY - start.y]
        start.isSideways ||= isSideways(dx, dy, START_PX)
        if (!start.isSideways) return
        // Nothing else may come of it, such as a step back to the page before.
        if (event.cancelable) event.preventDefault()
        moveTo(possible(-Math.sign(dx)) ? `${dx}px` : '0')
      },
      onEnd({ type, changedTouches }) {
        const finger = changedTouches[0]
        if (!start?.isSideways || !finger) return
        const [dx, dy] = [finger.clientX - start.x, finger.clientY - start.y]
        start = null
        const isMeant = type === 'touchend' && isSideways(dx, dy, COMMIT_PX)
        settle(isMeant ? possible(-Math.sign(dx)) : 0)
      },
    })
  }, [])
  return track
}
