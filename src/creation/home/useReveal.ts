import { useCallback, useEffect, useState, type RefObject } from 'react'
import { whenIdle } from '#/core/whenIdle'

const AT_LATEST_MS = 6500

interface Options {
  container: RefObject<HTMLElement | null>
  /** Stands right above the part that waits. */
  sentinel: RefObject<HTMLElement | null>
  /** Whether what stands above is there: its pictures come first. */
  isReady: boolean
}

/**
 * Holds the lower part of a page back until people come near it or the browser has time for it.
 * From then on it stays.
 */
export function useReveal({ container, sentinel, isReady }: Options) {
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
    if (sentinel.current) observer.observe(sentinel.current)
    return () => {
      cancelIdle()
      observer.disconnect()
    }
  }, [isRevealed, isReady, reveal, container, sentinel])

  return { isRevealed, reveal }
}
