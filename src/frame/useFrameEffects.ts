import { useEffect, useLayoutEffect, useRef } from 'react'
import { useUIStore } from '#/core/useUIStore'
import { focusStart } from '#/ui/layers/useFocusInside'

const DESKTOP_PX = 1024

function scrollWindowToTop() {
  if (window.scrollY > 0) window.scrollTo(0, 0)
}

export const isWideWindow = () => typeof window !== 'undefined' && window.innerWidth >= DESKTOP_PX

export function useDesktopFlag() {
  // Before anything that only wide windows have is drawn, and its code asked for.
  useLayoutEffect(() => {
    const measure = () => useUIStore.getState().setIsDesktop(isWideWindow())
    measure()
    window.addEventListener('resize', measure)
    return () => window.removeEventListener('resize', measure)
  }, [])
}

/**
 * Screens scroll inside themselves. What moved the window, a phone's keyboard for example, may do
 * so once more right after the change: hence the repeats.
 */
export function useWindowAtTop(path: string) {
  useEffect(() => {
    scrollWindowToTop()
    const frame = requestAnimationFrame(scrollWindowToTop)
    const timer = setTimeout(scrollWindowToTop, 60)
    return () => {
      cancelAnimationFrame(frame)
      clearTimeout(timer)
    }
  }, [path])
  useEffect(() => {
    window.addEventListener('pageshow', scrollWindowToTop)
    return () => window.removeEventListener('pageshow', scrollWindowToTop)
  }, [])
}

/**
 * A new page starts at its main region, for the keyboard and for screen readers, which read its
 * title. Whatever the page itself has focused keeps the focus, and so does an open dialog.
 */
export function useFocusOnNewPage(path: string) {
  const last = useRef(path)
  useEffect(() => {
    if (last.current === path) return
    last.current = path
    // Once the page left behind has taken back its title.
    queueMicrotask(() => {
      const focused = document.activeElement
      if (focused?.closest('main *, [role=dialog]') && !focused.closest('[inert]')) return
      focusStart()
    })
  }, [path])
}

/**
 * What the Tab key reaches in a list stands clear of the tab bar. Firefox scrolls it into view without
 * a thought of `scroll-padding`. Nothing moves under a finger, or when the window is looked at again.
 */
export function useFocusAboveTabBar() {
  useEffect(() => {
    let isByTab = false
    const note = ({ type, key }: KeyboardEvent) => {
      isByTab = type === 'keydown' && key === 'Tab'
    }
    const clear = ({ target }: FocusEvent) => {
      const element = target as HTMLElement
      const scroller = isByTab && element.closest('.overflow-y-auto')
      isByTab = false
      if (!scroller) return
      const free = parseFloat(getComputedStyle(scroller).scrollPaddingBottom) || 0
      const { top, bottom } = element.getBoundingClientRect()
      const frame = scroller.getBoundingClientRect()
      const hidden = bottom - (frame.bottom - free)
      // Never so far that its start is hidden instead.
      if (hidden > 0) scroller.scrollTop += Math.min(hidden, Math.max(0, top - frame.top))
    }
    document.addEventListener('keydown', note, true)
    document.addEventListener('keyup', note, true)
    document.addEventListener('focusin', clear)
    return () => {
      document.removeEventListener('keydown', note, true)
      document.removeEventListener('keyup', note, true)
      document.removeEventListener('focusin', clear)
    }
  }, [])
}
