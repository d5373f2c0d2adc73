import { useCallback, useEffect, useState, type RefObject } from 'react'
import { whenIdle } from '#/core/whenIdle'

const AT_LATEST_MS = 6500

interface Options {
  container: RefObject<HTMLElement | null>
  /** Where the part that waits will stand. */
  place: RefObject<HTMLElement | null>
  /** Whether what stands above is there: its pictures come first. */
  isReady: boolean
}

/**
 * Holds the lower part of a page back until people come near it or the browser has time for it.
 * From then on it stays.
 */
export function useReveal({ container, place, isReady }: Options) {
  const [isRevealed, setIsRevealed] = useState(false)
  const reveal = useCallback(() => setIsRevealed(true), [])

  useEffect(() => {
    const timer = setTimeout(reveal, AT_LATEST_MS)
    return () => clearTimeout(timer)
  }, [reveal])

  useEffect(() => {
    if (isRevealed || !isReady) return
    const cancelIdle = whenIdle(reveal, AT_LATEST_MS, AT_LATEST_MS)
    const observer = new IntersectionObserver(
      (entries) => entries.some(({ isIntersecting }) => isIntersecting) && reveal(),
      { root: container.current, rootMargin: '200px 0px 360px' },
    )
    if (place.current) observer.observe(place.current)
    return () => {
      cancelIdle()
      observer.disconnect()
    }
  }, [isRevealed, isReady, reveal, container, place])

  return { isRevealed, reveal }
}
