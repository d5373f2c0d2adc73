import { useLayoutEffect, useRef } from 'react'
import { usePageCovered } from '#/navigation/pageCover'
import { openLayers, putOnTop, type LayerOptions, type OpenLayer } from './openLayers'
import { keepTabInside, useFocusInside } from './useFocusInside'

const topLayer = () => openLayers.filter(({ close, rests }) => close !== null && !rests).pop()

/** Closes the topmost layer; true when there was one, even if it has to stay. */
export function closeTopLayer(): boolean {
  const top = topLayer()
  top?.close?.()
  return top !== undefined
}

function onKeyDown(event: KeyboardEvent) {
  // While text is being composed, the key only gives up the composition.
  if (event.key !== 'Escape' || event.isComposing) return
  const top = topLayer()
  if (!top) return
  // What opens in answer to this press must not hear it.
  event.stopPropagation()
  if (top.closesOnEscape) top.close?.()
}

// First in line: what lies over the page closes before anything in the page hears of the key.
if (typeof window !== 'undefined') window.addEventListener('keydown', onKeyDown, true)

/**
 * For whatever opens over a page: the Escape key and the back button of the phone's shell close the
 * topmost one only. Without `onClose` it stays open to both; with null they pass it by. Spread the
 * result over its element to keep the keyboard inside.
 */
export function useLayer<E extends HTMLElement = HTMLDivElement>(
  open: boolean,
  onClose: (() => void) | null | undefined,
  { closesOnEscape = true, isFree, isOverAll, backdrop }: LayerOptions = {},
) {
  const ref = useRef<E>(null)
  const rests = usePageCovered()
  const now = { closesOnEscape, isFree, isOverAll, backdrop, close: onClose, rests }
  const layer = useRef({} as OpenLayer)
  // Set before the browser draws: Escape must close a layer as soon as it can be seen.
  useLayoutEffect(() => {
    Object.assign(layer.current, now, { element: ref.current })
  })
  useLayoutEffect(() => (open ? putOnTop(layer.current) : undefined), [open])
  useFocusInside(open, layer)
  return { ref, tabIndex: -1, onKeyDown: isFree ? undefined : keepTabInside }
}
