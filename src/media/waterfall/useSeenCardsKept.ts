import { useCallback, useLayoutEffect, useRef, type RefObject } from 'react'
import { findNearestVerticalScrollRoot } from '../lazy/findNearestVerticalScrollRoot'

interface Layout {
  keys: string[]
  places: { top: number }[]
  /** Holds for the width that the list has now. */
  isMeasured: boolean
}

/**
 * A list that gets another width, as when a phone is turned, goes on showing the cards it showed.
 * Call what this gives before the width changes.
 */
export function useSeenCardsKept(
  list: RefObject<HTMLElement | null>,
  { keys, places, isMeasured }: Layout,
) {
  const latest = useRef({ keys, places })
  /** A card and where it stood on the screen. */
  const kept = useRef<{ key: string; y: number }>(null)
  useLayoutEffect(() => {
    latest.current = { keys, places }
    const top = kept.current && places[keys.indexOf(kept.current.key)]?.top
    if (kept.current && top != null) {
      const scroller = findNearestVerticalScrollRoot(list.current) ?? document.scrollingElement
      // From where it is now: a list that became shorter has been scrolled by the browser as well.
      const y = list.current!.getBoundingClientRect().top + top
      if (scroller) scroller.scrollTop += y - kept.current.y
    }
    if (isMeasured) kept.current = null
  }, [list, keys, places, isMeasured])

  return useCallback(() => {
    const { keys, places } = latest.current
    const above = -list.current!.getBoundingClientRect().top
    const first = places.findIndex(({ top }) => top >= above)
    // While the start of the list is in view, it stays in view.
    if (above > 0 && first >= 0)
      kept.current ??= { key: keys[first]!, y: places[first]!.top - above }
  }, [list])
}
