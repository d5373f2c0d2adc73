import { useCallback, useEffect, useLayoutEffect, useState, type RefObject } from 'react'
import { safeSession } from '#/core/safeStorage'
import { restoreScroll } from '#/ui/lists/restoreScroll'

const savedTopKey = (locale: string) => `mivo_creation_home_v1_scroll_top:${locale}`

function savedTop(locale: string): number {
  const top = Number(safeSession.get(savedTopKey(locale)))
  return Number.isFinite(top) && top > 0 ? top : 0
}

const STILL_FRAMES = 2

interface Options {
  locale: string
  /** Whether the late part of the page is there, without which it may be too short. */
  isWhole: boolean
  makeWhole: () => void
}

/**
 * Remembers for the browsing session how far the page was scrolled, brings people back there, and
 * tells whether it is moving.
 */
export function useHomeScroll(
  container: RefObject<HTMLElement | null>,
  { locale, isWhole, makeWhole }: Options,
): boolean {
  const [isScrolling, setIsScrolling] = useState(false)
  const save = useCallback(
    (top: number) => safeSession.set(savedTopKey(locale), String(Math.max(0, Math.round(top)))),
    [locale],
  )

  // Before the first drawing, so that nobody sees the page jump.
  useLayoutEffect(() => {
    const element = container.current
    const target = savedTop(locale)
    if (!element || !target) return
    if (!isWhole) {
      makeWhole()
      return
    }
    return restoreScroll(element, target, () => save(element.scrollTop))
  }, [container, locale, isWhole, makeWhole, save])

  useEffect(() => {
    const element = container.current
    if (!element) return
    let saving = 0
    let watching = 0
    // Kept apart: an element that has left the page stands at 0.
    let top = 0
    const ended = () => setIsScrolling(false)
    const saveNow = () => {
      saving = 0
      save(top)
    }
    /** For browsers that do not tell when scrolling ends. */
    const watch = (last = element.scrollTop, still = 0) => {
      cancelAnimationFrame(watching)
      watching = requestAnimationFrame(() => {
        const stillFor = element.scrollTop === last ? still + 1 : 0
        if (stillFor >= STILL_FRAMES) ended()
        else watch(element.scrollTop, stillFor)
      })
    }
    const tellsEnd = 'onscrollend' in element
    const scrolled = () => {
      top = element.scrollTop
      setIsScrolling(true)
      saving ||= requestAnimationFrame(saveNow)
      if (!tellsEnd) watch()
    }
    element.addEventListener('scroll', scrolled, { passive: true })
    element.addEventListener('scrollend', ended)
    return () => {
      element.removeEventListener('scroll', scrolled)
      element.removeEventListener('scrollend', ended)
      cancelAnimationFrame(watching)
      ended()
      if (saving) {
        cancelAnimationFrame(saving)
        saveNow()
      }
    }
  }, [container, save])

  return isScrolling
}
