import { useLayoutEffect, useState } from 'react'

/** How far a list was scrolled, and how far below its edge the first card in view began. */
interface Seen {
  top: number
  card?: Element
  y?: number
}

const topOf = (element: Element) => element.getBoundingClientRect().top

/**
 * For lists that take turns in one scroller, their cards in as many columns as fit. Each goes on
 * showing what it showed: after a look at another list, and after a turn of the phone.
 */
export function useSeenTasksKept(shown: string) {
  const [scroller, attach] = useState<HTMLElement | null>(null)
  const [seen] = useState(() => new Map<string, Seen>())

  // Before the next drawing, so that nobody sees the list jump.
  useLayoutEffect(() => {
    if (!scroller) return
    const placeOf = (card: Element) => topOf(card) - topOf(scroller)
    /** None yet: what is shown from now on is first brought to its place. */
    let width = 0
    const follow = () => {
      // Out of sight nothing can be measured.
      if (!scroller.clientWidth) return
      const { top, card, y = 0 } = seen.get(shown) ?? { top: 0 }
      // A list that the browser has cut short tells of its new width before it tells of scrolling.
      if (width !== scroller.clientWidth && seen.size) {
        scroller.scrollTop = card?.isConnected ? scroller.scrollTop + placeOf(card) - y : top
      }
      width = scroller.clientWidth
      // As long as it stands there, turning the phone back finds the very same card.
      if (card?.isConnected && placeOf(card) === y) return
      const cards = scroller.scrollTop > 0 ? [...scroller.querySelectorAll('article')] : []
      const first = cards.find((one) => one.getBoundingClientRect().bottom > topOf(scroller))
      seen.set(shown, { top: scroller.scrollTop, card: first, y: first && placeOf(first) })
    }
    follow()
    const observer = new ResizeObserver(follow)
    observer.observe(scroller)
    scroller.addEventListener('scroll', follow, { passive: true })
    return () => {
      observer.disconnect()
      scroller.removeEventListener('scroll', follow)
    }
  }, [scroller, seen, shown])

  return {
    attach,
    /** For a list with something new on top. */
    showTop(list: string) {
      seen.delete(list)
      if (list === shown) scroller?.scrollTo({ top: 0 })
    },
  }
}
