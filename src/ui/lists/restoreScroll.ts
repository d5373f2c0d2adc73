/** The page may still grow towards the place that is to be seen again. */
const RESTORE_FOR_MS = 5000
const HANDS = ['wheel', 'touchstart', 'keydown', 'mousedown'] as const

/**
 * Brings a scroll container back to where it was, however long its content takes to come. Stops when
 * the user scrolls meanwhile. Gives a function that ends it.
 */
export function restoreScroll(element: Element, top: number, onArrived?: () => void) {
  const started = performance.now()
  let frame = 0
  const letGo = () => {
    cancelAnimationFrame(frame)
    for (const hand of HANDS) window.removeEventListener(hand, letGo, true)
  }
  const move = () => {
    const furthest = Math.max(0, element.scrollHeight - element.clientHeight)
    element.scrollTop = Math.min(top, furthest)
    if (furthest + 1 < top && performance.now() - started <= RESTORE_FOR_MS) {
      frame = requestAnimationFrame(move)
    } else {
      letGo()
      onArrived?.()
    }
  }
  // Of the whole window: a key is pressed wherever the keyboard is.
  for (const hand of HANDS) window.addEventListener(hand, letGo, { passive: true, capture: true })
  move()
  return letGo
}
