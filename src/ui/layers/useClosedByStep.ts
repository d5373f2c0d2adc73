import { useEffect, useEffectEvent } from 'react'

const closers = new Set<() => void>()

// The router listens later, so that the page which the step leads to can open the same layer again.
if (typeof window !== 'undefined') {
  window.addEventListener('popstate', () => closers.forEach((close) => close()))
}

/**
 * For what stands over all pages: the browser's back button changes the page beneath it, unseen. So
 * the same step closes it, and nobody needs a history entry for that. Called where it is mounted,
 * since its code may still be on the way.
 */
export function useClosedByStep(open: boolean, onClose: (() => void) | undefined) {
  const close = useEffectEvent(() => onClose?.())
  useEffect(() => {
    if (!open) return
    const closer = () => close()
    closers.add(closer)
    return () => void closers.delete(closer)
  }, [open])
}
