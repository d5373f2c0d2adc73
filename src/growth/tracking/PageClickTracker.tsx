import { useEffect, useRef } from 'react'
import { reportPageClick } from './trackedPages'
import { useTrackedPlace } from './useTrackedPlace'

/** Two clicks this close in time and place are one: a double click, or a label and its field. */
const SAME_CLICK_MS = 300
const SAME_CLICK_PX = 10

interface RecentClick {
  x: number
  y: number
  at: number
}

const isOptedOut = (target: EventTarget | null) =>
  target instanceof Element && target.closest('[data-sdk-no-auto-click]') !== null

/** Reports clicks on a page, but for those inside an element with `data-sdk-no-auto-click`. */
export function PageClickTracker() {
  const place = useTrackedPlace()
  const recent = useRef<RecentClick[]>([])

  useEffect(() => {
    function isRepeated({ clientX: x = 0, clientY: y = 0 }: MouseEvent) {
      const now = Date.now()
      recent.current = recent.current.filter(({ at }) => now - at <= SAME_CLICK_MS)
      const isNear = (click: RecentClick) =>
        Math.abs(click.x - x) <= SAME_CLICK_PX && Math.abs(click.y - y) <= SAME_CLICK_PX
      if (recent.current.some(isNear)) return true
      recent.current.push({ x, y, at: now })
      return false
    }
    function onClick(event: MouseEvent) {
      if (!event.isTrusted || event.button > 0) return
      if (!isOptedOut(event.target) && !isRepeated(event)) reportPageClick(place, event)
    }
    // Before the page's own listeners, which may stop the event or move on to another page.
    document.addEventListener('click', onClick, true)
    return () => document.removeEventListener('click', onClick, true)
  }, [place])
  return null
}
