import { useEffect, useState } from 'react'

/** Whole seconds down to 0, from when it first runs. */
export function useCountdown(seconds: number, runs = true): number {
  const [left, setLeft] = useState(seconds)
  useEffect(() => {
    if (!runs || left <= 0) return
    const timer = setTimeout(() => setLeft(left - 1), 1000)
    return () => clearTimeout(timer)
  }, [runs, left])
  return left
}
