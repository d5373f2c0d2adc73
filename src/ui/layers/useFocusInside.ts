import { useEffect, useInsertionEffect, useLayoutEffect, useRef, type KeyboardEvent } from 'react'
import { openLayers, type OpenLayer } from './openLayers'

const STOPS =
  'a[href], button:not(:disabled), input:not(:disabled), select:not(:disabled), textarea:not(:disabled), video[controls], [tabindex="0"]'

export function keepTabInside(event: KeyboardEvent<HTMLElement>) {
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

/** Where the keyboard was: in which layer, if in any, and at or between which items of a list. */
interface Place {
  element?: Element
  layer?: OpenLayer
  items?: (Element | null)[]
}

/** The layer that has to have the keyboard. */
const topElement = () =>
  openLayers
    .filter(({ element, isFree }) => element && !isFree && !element.closest('[inert]'))
    .pop()?.element

const isLost = () => !document.activeElement || document.activeElement === document.body
const focus = (element?: Element | null) =>
  element instanceof HTMLElement && element.focus({ preventScroll: true })

function focusLayer(layer: HTMLElement) {
  // Screen readers tell the name of what has the focus: that of the dialog, not of its frame.
  const dialog = layer.querySelector<HTMLElement>('[role=dialog]')
  if (dialog) dialog.tabIndex = -1
  focus(dialog ?? layer)
  if (!layer.contains(document.activeElement)) focus(layer)
}

/** Moves the focus where a new page starts: into the open layer, else to the content. */
export function focusStart() {
  const top = topElement()
  if (top?.contains(document.activeElement)) return
  if (top) return focusLayer(top)
  const main = document.querySelector('main')
  if (!main) return
  main.tabIndex = -1
  main.setAttribute('aria-label', document.title)
  // It may have had the focus since the last page, and is read once more under its new name.
  main.blur()
  focus(main)
}

/** That one's item of a list, the next and the one before, whatever each of them is wrapped in. */
function itemsAround(element?: Element) {
  let item = element?.closest('li, article')
  while (item && !item.nextElementSibling && !item.previousElementSibling) item = item.parentElement
  return item ? [item, item.nextElementSibling, item.previousElementSibling] : []
}

/** Moves the focus next to an element that is gone: in a list, to what has taken its place. */
function focusNear({ element, layer, items = [] }: Place) {
  const top = topElement()
  for (const item of element?.isConnected ? [] : items) {
    const stop = item?.isConnected && (!top || top.contains(item)) && item.querySelector(STOPS)
    if (!stop) continue
    focus(stop)
    if (document.activeElement === stop) return
  }
  const around = layer && openLayers.includes(layer) && layer.element
  if (around && (!top || top.contains(around))) focusLayer(around)
  else focusStart()
}

/** The focus of late: a field that is disabled while it sends something has lost it already. */
let last: Place = {}
function replaceRemoved() {
  if (!last.element || last.element.isConnected || !isLost()) return
  const place = last
  last = {}
  focusNear(place)
}
/** A press may take its own button out of the page, and so may an answer later. */
let removals: MutationObserver | undefined
if (typeof document !== 'undefined') {
  removals = new MutationObserver(replaceRemoved)
  // What was disabled for a while has the keyboard again afterwards.
  const disabling = new MutationObserver(() => {
    if (isLost()) focus(last.element)
  })
  document.addEventListener('keydown', (event) => {
    const top = event.key === 'Tab' && isLost() && topElement()
    if (!top) return
    // From nowhere the key would lead to the page beneath.
    event.preventDefault()
    focusLayer(top)
  })
  document.addEventListener('focusin', () => {
    // What was focused first may have passed it on already.
    const element = document.activeElement ?? undefined
    const holds = (layer: OpenLayer) => element && layer.element?.contains(element)
    last = { element, layer: openLayers.filter(holds).pop(), items: itemsAround(element) }
    disabling.disconnect()
    if (element) disabling.observe(element, { attributeFilter: ['disabled'] })
    if (!openLayers.some(({ element }) => element)) removals?.disconnect()
  })
}
const watchRemovals = () => removals?.observe(document.body, { childList: true, subtree: true })

/** An open layer takes the keyboard, keeps it, and gives it back to where it was. */
export function useFocusInside(open: boolean, layer: { current: OpenLayer }) {
  const before = useRef<Place>({})

  // Earlier than any `autoFocus` in the content.
  useInsertionEffect(() => {
    if (open) before.current = last
  }, [open])

  // When the layer closes, the effect below returns the focus to where it was before.
  useLayoutEffect(() => {
    if (open && layer.current.element) return () => removals?.disconnect()
  }, [open, layer])

  useEffect(() => {
    const { element, isFree } = layer.current
    if (!open) return
    // A menu has given the keyboard back to its button, which its choice may have removed.
    if (!element) {
      return () => {
        watchRemovals()
        replaceRemoved()
      }
    }
    watchRemovals()

    const isInside = () => element.contains(document.activeElement)
    const top = topElement()
    // Beneath another one, which people are busy with, it has to wait.
    const waits = !isFree && top && top !== element
    if (waits && isInside()) focus(before.current.element)
    else if (!waits && !isInside()) focusLayer(element)

    return () => {
      const { element: opener = null } = before.current
      const above = topElement()
      const mustMove = () => isLost() || isInside()
      if (mustMove() && (!above || above.contains(opener))) focus(opener)
      if (mustMove()) focusNear(before.current)
      // What was open may have been about the very thing that it was opened from.
      watchRemovals()
    }
  }, [open, layer])
}
