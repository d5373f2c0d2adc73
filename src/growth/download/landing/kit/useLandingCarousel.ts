import { useEffect, useState } from 'react'
import { useMediaQuery } from '#/ui/useMediaQuery'

/** The slide in view, which changes by itself unless the system asks for less motion. */
export function useLandingCarousel(count: number, interval: number, enabled = true): number {
  const [index, setIndex] = useState(0)
  const isCalm = useMediaQuery('(prefers-reduced-motion: reduce)')
  const turns = enabled && !isCalm && count > 1 && interval > 0
  useEffect(() => {
    if (!turns) return
    const timer = setInterval(() => setIndex((now) => (now + 1) % count), interval)
    return () => clearInterval(timer)
  }, [turns, count, interval])
  return index
}
