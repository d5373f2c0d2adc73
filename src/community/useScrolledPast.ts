import { useEffect, useState, type RefObject } from 'react'
import { findNearestVerticalScrollRoot } from '#/media/lazy/findNearestVerticalScrollRoot'

/** Whether a mark without a height has left the scroll container by its upper edge. */
export function useScrolledPast(mark: RefObject<HTMLElement | null>): boolean {
  const [past, setPast] = useState(false)
  useEffect(() => {
    const element = mark.current!
    const observer = new IntersectionObserver(
      (entries) => {
        const { isIntersecting } = entries[entries.length - 1]!
        // Nothing has a place in a hidden pane.
        setPast(!isIntersecting && element.offsetWidth > 0)
      },
      // All that lies below counts as in view.
      { root: findNearestVerticalScrollRoot(element), rootMargin: '0px 0px 99999px 0px' },
    )
    observer.observe(element)
    return () => observer.disconnect()
  }, [mark])
  return past
}
