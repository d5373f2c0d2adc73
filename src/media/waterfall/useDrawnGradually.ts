import { startTransition, useEffect, useState } from 'react'

const AT_FIRST = 6
/** Few enough for a cheap phone to draw between two frames. */
const PER_FRAME = 2

/** How many items of a list are drawn so far: some more in every frame, so that scrolling never halts. */
export function useDrawnGradually(length: number): number {
  const [count, setCount] = useState(AT_FIRST)
  // Another, shorter list starts over.
  if (count > length + AT_FIRST) setCount(length + AT_FIRST)
  useEffect(() => {
    if (count >= length) return
    const frame = requestAnimationFrame(() => startTransition(() => setCount(count + PER_FRAME)))
    return () => cancelAnimationFrame(frame)
  }, [count, length])
  return Math.min(count, length)
}
