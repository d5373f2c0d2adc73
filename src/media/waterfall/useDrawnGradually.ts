import { startTransition, useEffect, useEffectEvent, useState } from 'react'

const AT_FIRST = 6
/** Few enough for a cheap phone to draw between two frames. */
const PER_FRAME = 2

/**
 * Which items of a list are drawn so far: some more in every frame, so that scrolling never halts.
 * Those `inView`, which gives their indexes, come before their turn.
 */
export function useDrawnGradually(length: number, inView: () => number[]) {
  const [{ count, early }, setDrawn] = useState({ count: AT_FIRST, early: [] as number[] })
  // Another, shorter list starts over.
  if (count > length + AT_FIRST) setDrawn({ count: length + AT_FIRST, early: [] })
  const drawMore = useEffectEvent(() => {
    const seen = inView().filter((index) => index >= count && !early.includes(index))
    const next = seen.length
      ? { count, early: [...early, ...seen.slice(0, PER_FRAME)] }
      : { count: count + PER_FRAME, early }
    startTransition(() => setDrawn(next))
  })
  useEffect(() => {
    if (count >= length) return
    const frame = requestAnimationFrame(() => drawMore())
    return () => cancelAnimationFrame(frame)
  }, [count, early, length])
  return {
    isDrawn: (index: number) => index < count || early.includes(index),
    /** Up to the last one that is drawn. */
    reach: Math.min(Math.max(count, ...early.map((index) => index + 1)), length),
  }
}
