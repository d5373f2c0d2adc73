import { useEffect } from 'react'
import { useAuthHydration } from '#/core/session/useAuthHydration'

declare global {
  interface Window {
    /** Defined in `index.html`: stops noting taps and returns the control that was tapped last. */
    __mivoTakeEarlyTap?: () => HTMLElement | null | undefined
  }
}

const wordsOf = (control: Element) => control.getAttribute('aria-label') ?? control.textContent

/** The control itself, or the one that the app has drawn in its place. */
const findAnew = (tapped: HTMLElement) =>
  tapped.isConnected
    ? tapped
    : [...document.querySelectorAll<HTMLElement>(tapped.tagName)].find(
        (control) => control.getClientRects().length && wordsOf(control) === wordsOf(tapped),
      )

/**
 * Repeats what people tapped before the app was there. Not before the session is restored, or they
 * would count as guests, nor before the page has completed its own address, which would call them
 * back: its effects run before this one.
 */
export function useEarlyTap() {
  const restored = useAuthHydration()
  useEffect(() => {
    if (!restored) return
    const take = () => {
      clearTimeout(timer)
      document.removeEventListener('pointerdown', take)
      return window.__mivoTakeEarlyTap?.()
    }
    // A finger that comes down meanwhile, or has just made the app start, wants something else.
    document.addEventListener('pointerdown', take)
    const timer = setTimeout(() => {
      const tapped = take()
      if (tapped) findAnew(tapped)?.click()
    })
    return () => void take()
  }, [restored])
}
