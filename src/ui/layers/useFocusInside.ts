import { useEffect, useInsertionEffect, useRef, type KeyboardEvent } from 'react'
import { putOnTop } from './putOnTop'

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

interface Holder {
  element: HTMLElement
  isOverAll: boolean
}

/** The open layers that keep the keyboard, the topmost last. */
const holders: Holder[] = []
const topHolder = () =>
  holders.filter(({ element }) => !element.closest('[inert]')).pop()?.element ?? null

const isLost = () => !document.activeElement || document.activeElement === document.body
const focus = (element: Element | null) =>
  element instanceof HTMLElement && element.focus({ preventScroll: true })

/** Screen readers tell the name of what has the focus: that of the dialog, not of its frame. */
function focusLayer(layer: HTMLElement) {
  const dialog = layer.querySelector<HTMLElement>('[role=dialog]') ?? layer
  dialog.tabIndex = -1
  focus(dialog)
}

/** Where a new page starts, and whoever has lost their place: in what is open, else at the content. */
export function focusStart() {
  const top = topHolder()
  if (top?.contains(document.activeElement)) return
  if (top) return focusLayer(top)
  const main = document.querySelector('main')
  if (!main) return
  main.tabIndex = -1
  main.setAttribute('aria-label', document.title)
  focus(main)
}

/** The focus of late: a button that is disabled while it sends something has lost it already. */
let lastFocused: Element | null = null
/** The press that ends something may take its own button out of the page, or the answer does later. */
let removals: MutationObserver | undefined
if (typeof document !== 'undefined') {
  removals = new MutationObserver(() => {
    if (!lastFocused || lastFocused.isConnected || !isLost()) return
    lastFocused = null
    focusStart()
  })
  document.addEventListener('focusin', ({ target }) => {
    lastFocused = target as Element
    if (!holders.length) removals?.disconnect()
  })
}
const watchRemovals = () => removals?.observe(document.body, { childList: true, subtree: true })

/**
 * For any layer over the page: it takes the keyboard when it opens, keeps it while it is open, and
 * gives it back to where it was. Spread the result over the layer's element.
 */
export function useFocusInside<E extends HTMLElement = HTMLDivElement>(
  open: boolean,
  {
    isOverAll = false,
    /** The keyboard may leave again: the layer covers only a part of the page. */
    isFree = false,
  } = {},
) {
  const ref = useRef<E>(null)
  const before = useRef<Element>(null)

  // Earlier than any `autoFocus` in the content.
  useInsertionEffect(() => {
    if (open) before.current = isLost() ? lastFocused : document.activeElement
  }, [open])

  useEffect(() => {
    const layer = ref.current
    if (!open || !layer) return
    const holder = { element: layer, isOverAll }
    if (!isFree) putOnTop(holders, holder)
    watchRemovals()

    const top = topHolder()
    if (top && top !== layer && !isFree) {
      // It has opened beneath another one, which people are busy with.
      if (layer.contains(document.activeElement)) focus(before.current)
    } else if (!layer.contains(document.activeElement)) focusLayer(layer)

    return () => {
      if (!isFree) holders.splice(holders.indexOf(holder), 1)
      if (!isLost() && !layer.contains(document.activeElement)) return
      const above = topHolder()
      if (!above || above.contains(before.current)) focus(before.current)
      if (isLost() || layer.contains(document.activeElement)) focusStart()
      // What was open may have been about the very thing that it was opened from.
      watchRemovals()
    }
  }, [open, isOverAll, isFree])
  return { ref, tabIndex: -1, onKeyDown: isFree ? undefined : keepTabInside }
}
