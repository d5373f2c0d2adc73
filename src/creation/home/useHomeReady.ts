import { useEffect, type RefObject } from 'react'

/**
 * Ends the launch clip of a first visit: once what is seen first is drawn, with the first picture
 * in it. The clip waits no longer than three seconds.
 */
export function useHomeReady(container: RefObject<HTMLElement | null>, isFilled: boolean) {
  useEffect(() => {
    const element = container.current
    if (!isFilled || !element || window.__mivoCreationHomeReady) return
    const tell = () => {
      window.__mivoCreationHomeReady = true
      window.dispatchEvent(new Event('mivo:creation-home-ready'))
    }
    // Neither event bubbles.
    const once = { capture: true, once: true }
    element.addEventListener('load', tell, once)
    element.addEventListener('error', tell, once)
    return () => {
      element.removeEventListener('load', tell, once)
      element.removeEventListener('error', tell, once)
    }
  }, [container, isFilled])
}
