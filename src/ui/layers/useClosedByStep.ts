import { useEffect, useEffectEvent } from 'react'

/**
 * For what stands over all pages: the browser's back button changes the page beneath it, unseen. So
 * the same step closes it, and nobody needs a history entry for that. Called where it is mounted,
 * since its code may still be on the way.
 */
export function useClosedByStep(open: boolean, onClose: (() => void) | undefined) {
  const close = useEffectEvent(() => onClose?.())
  useEffect(() => {
    if (!open) return
    const listen = () => close()
    // First in line: the page that the step leads to may ask for the same layer.
    window.addEventListener('popstate', listen, true)
    return () => window.removeEventListener('popstate', listen, true)
  }, [open])
}
