import { useEffect, useState, type RefObject } from 'react'
import { findNearestVerticalScrollRoot } from './findNearestVerticalScrollRoot'

interface Options {
  watch: boolean
  /** Widens the visible area of the scroll container: "240px 0px". */
  rootMargin?: string
  /** The part of the element that must lie in that area. */
  threshold?: number
  /** A change starts the watch again. */
  resetKey?: unknown
}

/** Whether an element is on the screen or close to it; false until the browser has told. */
export function useNearScreen(
  target: RefObject<Element | null>,
  { watch, rootMargin = '0px', threshold = 0.01, resetKey }: Options,
): boolean {
  const [near, setNear] = useState(false)
  useEffect(() => {
    const element = target.current
    if (!watch) return
    if (!element || typeof IntersectionObserver === 'undefined') {
      setNear(true)
      return
    }
    const observer = new IntersectionObserver(
      (entries) => {
        const { isIntersecting, intersectionRatio } = entries[entries.length - 1]!
        setNear(isIntersecting && intersectionRatio >= threshold)
      },
      { root: findNearestVerticalScrollRoot(element), rootMargin, threshold: [0, threshold] },
    )
    observer.observe(element)
    return () => {
      observer.disconnect()
      setNear(false)
    }
  }, [target, watch, rootMargin, threshold, resetKey])
  return near
}
