import { useEffect, useRef, useState, type RefObject } from 'react'
import { flushSync } from 'react-dom'

/** On either side of the screen: further than a finger throws a list between two drawings. */
const MARGIN_PX = 1600
/** Most frames of a scrolled list are within the same step and change nothing. */
const STEP_PX = 800

/**
 * The part of a list on the screen or close to it, in px from the list's top. Follows whatever
 * scrolls; a hidden list keeps what it had until it is shown again, which may be at another place.
 */
export function useNearStretch(list: RefObject<HTMLElement | null>) {
  const [stretch, setStretch] = useState({ from: -Infinity, to: Infinity })
  const latest = useRef(stretch)
  useEffect(() => {
    const read = () => {
      const { top, width } = list.current!.getBoundingClientRect()
      if (!width) return
      const from = Math.floor(-top / STEP_PX) * STEP_PX - MARGIN_PX
      const to = from + STEP_PX + window.innerHeight + 2 * MARGIN_PX
      const before = latest.current
      if (before.from === from && before.to === to) return
      latest.current = { from, to }
      const isBeyond = -top < before.from || window.innerHeight - top > before.to
      // After a jump nothing stands there yet: drawn any later, the screen would be empty for a moment.
      if (isBeyond) flushSync(() => setStretch(latest.current))
      else setStretch(latest.current)
    }
    read()
    // A list that is shown again has a size again, and nothing need scroll.
    const sizes = new ResizeObserver(read)
    sizes.observe(list.current!)
    addEventListener('scroll', read, { capture: true, passive: true })
    return () => {
      sizes.disconnect()
      removeEventListener('scroll', read, { capture: true })
    }
  }, [list])
  return stretch
}
