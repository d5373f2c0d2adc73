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

/** Where the keyboard was: in which layer, if in any, and at or between which items of a list. */
interface Place {
  element?: Element
  layer?: HTMLElement
  items?: (Element | null)[]
}

interface Layer {
  element: HTMLElement
  isOverAll: boolean
  /** The keyboard may leave it. */
  isFree: boolean
}

/** The topmost last. */
const layers: Layer[] = []
/** The layer that has to have the keyboard. */
const topElement = () =>
  layers.filter(({ element, isFree }) => !isFree && !element.closest('[inert]')).pop()?.element

const isLost = () => !document.activeElement || document.activeElement === document.body
const focus = (element?: Element) =>
  element instanceof HTMLElement && element.focus({ preventScroll: true })

function focusLayer(layer: HTMLElement) {
  // Screen readers tell the name of what has the focus: that of the dialog, not of its frame.
  const dialog = layer.querySelector<HTMLElement>('[role=dialog]')
  if (dialog) dialog.tabIndex = -1
  focus(dialog ?? layer)
  if (!layer.contains(document.activeElement)) focus(layer)
}

/** Where a new page starts, and whoever has lost their place: in what is open, else at the content. */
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

/** For whoever was there, at something that is gone: in a list they go on where it was. */
function focusNear({ element, layer, items = [] }: Place) {
  const top = topElement()
  for (const item of element?.isConnected ? [] : items) {
    const stop = item?.isConnected && (!top || top.contains(item)) && item.querySelector(STOPS)
    if (!stop) continue
    focus(stop)
    if (document.activeElement === stop) return
  }
  const isOpen = layers.some(({ element }) => element === layer)
  if (layer && isOpen && (!top || top.contains(layer))) focusLayer(layer)
  else focusStart()
}

/** The focus of late: a button that is disabled while it sends something has lost it already. */
let last: Place = {}
/** A press may take its own button out of the page, and so may an answer later. */
let removals: MutationObserver | undefined
if (typeof document !== 'undefined') {
  removals = new MutationObserver(() => {
    if (!last.element || last.element.isConnected || !isLost()) return
    const place = last
    last = {}
    focusNear(place)
  })
  document.addEventListener('focusin', () => {
    // What was focused first may have passed it on already.
    const element = document.activeElement ?? undefined
    const holds = (layer: Layer) => element !== undefined && layer.element.contains(element)
    last = { element, layer: layers.filter(holds).pop()?.element, items: itemsAround(element) }
    if (!layers.length) removals?.disconnect()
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
  const before = useRef<Place>({})

  // Earlier than any `autoFocus` in the content.
  useInsertionEffect(() => {
    if (open) before.current = last
  }, [open])

  useEffect(() => {
    const element = ref.current
    if (!open || !element) return
    const layer = { element, isOverAll, isFree }
    putOnTop(layers, layer)
    watchRemovals()

    const isInside = () => element.contains(document.activeElement)
    const top = topElement()
    // Beneath another one, which people are busy with, it has to wait.
    const waits = !isFree && top !== undefined && top !== element
    if (waits && isInside()) focus(before.current.element)
    else if (!waits && !isInside()) focusLayer(element)

    return () => {
      layers.splice(layers.indexOf(layer), 1)
      if (!isLost() && !isInside()) return
      const above = topElement()
      if (!above || above.contains(before.current.element ?? null)) focus(before.current.element)
      if (isLost() || isInside()) focusNear(before.current)
      // What was open may have been about the very thing that it was opened from.
      watchRemovals()
    }
  }, [open, isOverAll, isFree])
  return { ref, tabIndex: -1, onKeyDown: isFree ? undefined : keepTabInside }
}
