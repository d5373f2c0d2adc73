import { startTransition, useEffect, useMemo, useState } from 'react'

const STEP = 6

/** The part of a list that is drawn so far: a few more at a time, between the frames of a scroll. */
export function useDrawnGradually<T>(items: T[]): T[] {
  const [count, setCount] = useState(STEP)
  // Another, shorter list starts over.
  if (count > items.length + STEP) setCount(items.length + STEP)
  useEffect(() => {
    if (count < items.length) startTransition(() => setCount(count + STEP))
  }, [count, items.length])
  return useMemo(() => items.slice(0, count), [items, count])
}
