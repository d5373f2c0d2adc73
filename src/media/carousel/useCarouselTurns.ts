import { useEffect, useRef, useState, type MouseEvent, type PointerEvent } from 'react'

/** Beyond this many px a press is a swipe and no longer a click. */
const CLICK_SLACK_PX = 6
const SWIPE_PX = 48

interface Options {
  count: number
  /** 0 or less: the slides turn by hand only. */
  intervalMs: number
  canSwipe: boolean
}

/** Which slide of a carousel is shown: they turn by themselves, by a swipe and by their dots. */
export function useCarouselTurns({ count, intervalMs, canSwipe }: Options) {
  const [place, setPlace] = useState(0)
  // A list that has become shorter starts again.
  if (place > 0 && place >= count) setPlace(0)

  const press = useRef<{ pointer: number; from: number; by: number } | null>(null)
  const [dragBy, setDragBy] = useState<number | null>(null)
  const swiped = useRef(false)

  const [isHeld, hold] = useState(false)
  const rests = isHeld || dragBy !== null
  const [picks, setPicks] = useState(0)
  useEffect(() => {
    if (count < 2 || intervalMs <= 0 || rests) return
    const timer = setInterval(() => setPlace((now) => (now + 1) % count), intervalMs)
    return () => clearInterval(timer)
    // A slide that was picked by hand gets its full time.
  }, [count, intervalMs, rests, picks])

  const drop = ({ pointerId }: PointerEvent) => {
    if (press.current?.pointer !== pointerId) return
    const { by } = press.current
    press.current = null
    setDragBy(null)
    if (Math.abs(by) >= SWIPE_PX) setPlace((now) => (now + (by < 0 ? 1 : -1) + count) % count)
  }

  return {
    place,
    dragBy,
    /** For as long as the keyboard is on a slide, which must not leave under it. */
    keyboard: {
      onFocus: () => hold(true),
      onBlur: () => hold(false),
      // A press gives no focus: what follows it turns on.
      onMouseDown: (event: MouseEvent) => event.preventDefault(),
    },
    pick(next: number) {
      setPlace(next)
      setPicks((made) => made + 1)
    },
    /** Whether the click under way only ends a swipe. */
    takeSwipe() {
      const taken = swiped.current
      swiped.current = false
      return taken
    },
    swipe: canSwipe &&
      count > 1 && {
        onPointerDown({ pointerId, clientX }: PointerEvent) {
          press.current = { pointer: pointerId, from: clientX, by: 0 }
          swiped.current = false
          setDragBy(0)
        },
        onPointerMove({ pointerId, clientX, currentTarget }: PointerEvent) {
          if (press.current?.pointer !== pointerId) return
          const by = (press.current.by = clientX - press.current.from)
          if (!swiped.current && Math.abs(by) > CLICK_SLACK_PX) {
            swiped.current = true
            // Not before: a captured press clicks the frame and not what lies in it.
            currentTarget.setPointerCapture?.(pointerId)
          }
          setDragBy(by)
        },
        onPointerUp: drop,
        onPointerCancel: drop,
      },
  }
}
