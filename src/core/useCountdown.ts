import { useEffect, useState } from 'react'

/** Whole seconds down to 0, counted while `runs`, and the way to start anew from another number. */
export function useCountdown(from = 0, runs = true) {
  const [seconds, start] = useState(from)
  useEffect(() => {
    if (!runs || seconds <= 0) return
    const timer = setTimeout(() => start(seconds - 1), 1000)
    return () => clearTimeout(timer)
  }, [runs, seconds])
  return [seconds, start] as const
}
