import { useEffect, useInsertionEffect, useRef, type KeyboardEvent } from 'react'

const STOPS =
  'a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), textarea:not(:disabled), video[controls], [tabindex="0"]'

function keepTabInside(event: KeyboardEvent<HTMLElement>) {
  if (event.key !== 'Tab') return
  const stops = [...event.currentTarget.querySelectorAll<HTMLElement>(STOPS)].filter(
    (stop) => stop.getClientRects().length,
  )
  const [first, last] = [stops[0], stops[stops.length - 1]]
  const { activeElement } = document
  // The layer itself or a panel in it may have the focus: no stop comes before those.
  const pastFirst =
    first &&
    activeElement &&
    first.compareDocumentPosition(activeElement) & Node.DOCUMENT_POSITION_FOLLOWING
  if (event.shiftKey ? pastFirst : activeElement !== last) return
  event.preventDefault()
  ;(event.shiftKey ? last : first)?.focus()
}

/** The focus of late: a button that is disabled while it sends something has lost it already. */
let lastFocused: EventTarget | null = null
if (typeof document !== 'undefined') {
  document.addEventListener('focusin', ({ target }) => {
    lastFocused = target
  })
}

/**
 * For any layer that covers the page: while it is open the keyboard stays in it, and afterwards
 * goes back to where it was. Spread the result over the layer's element.
 */
export function useFocusInside<E extends HTMLElement = HTMLDivElement>(open: boolean) {
  const ref = useRef<E>(null)
  const before = useRef<EventTarget>(null)

  // Earlier than any `autoFocus` in the content.
  useInsertionEffect(() => {
    const { activeElement, body } = document
    if (open) before.current = activeElement === body ? lastFocused : activeElement
  }, [open])

  useEffect(() => {
    const layer = ref.current
    if (!open || !layer) return
    if (!layer.contains(document.activeElement)) layer.focus({ preventScroll: true })
    return () => {
      const { activeElement } = document
      const lost = !activeElement || activeElement === document.body
      if ((lost || layer.contains(activeElement)) && before.current instanceof HTMLElement) {
        before.current.focus({ preventScroll: true })
      }
    }
  }, [open])
  return { ref, tabIndex: -1, onKeyDown: keepTabInside }
}
