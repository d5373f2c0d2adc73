interface Callbacks {
  onStart: (event: TouchEvent) => void
  onMove: (event: TouchEvent) => void
  /** The finger has let go, or the browser has taken the touch over. */
  onEnd: (event: TouchEvent) => void
}

/**
 * Follows a finger that touches the element. What lies there may leave the page meanwhile (a spinner,
 * a card): then only that hears the rest.
 */
export function followTouch(
  element: HTMLElement,
  { onStart, onMove, onEnd }: Callbacks,
): () => void {
  let touched: HTMLElement | null = null
  const listen = (target: HTMLElement | null) => {
    touched?.removeEventListener('touchmove', onStray)
    touched?.removeEventListener('touchend', end)
    touched?.removeEventListener('touchcancel', end)
    touched = target
    touched?.addEventListener('touchmove', onStray, { passive: true })
    touched?.addEventListener('touchend', end)
    touched?.addEventListener('touchcancel', end)
  }
  const onStray = (event: TouchEvent) => {
    if (!element.contains(touched)) onMove(event)
  }
  const end = (event: TouchEvent) => {
    listen(null)
    onEnd(event)
  }
  const start = (event: TouchEvent) => {
    listen(event.target as HTMLElement)
    onStart(event)
  }
  element.addEventListener('touchstart', start, { passive: true })
  // There all along: in older Safari none that comes during a touch can hold back the scrolling.
  element.addEventListener('touchmove', onMove, { passive: false })
  return () => {
    element.removeEventListener('touchstart', start)
    element.removeEventListener('touchmove', onMove)
    listen(null)
  }
}
