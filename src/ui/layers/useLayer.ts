import { useLayoutEffect, useRef } from 'react'
import { usePageCovered } from '#/navigation/pageCover'
import { putOnTop } from './putOnTop'

interface Layer {
  /** Undefined while it must stay, for example because it is sending something. */
  close: (() => void) | undefined
  closesOnEscape: boolean
  isOverAll: boolean
  /** The page that it belongs to lies under another one. */
  rests: boolean
}

/** What lies over the page, the topmost last. */
const layers: Layer[] = []
const topLayer = () => layers.filter(({ rests }) => !rests).pop()

/**
 * The control kit closes its own pop-ups, which lie above everything of ours. Closed ones stay in
 * the page, hidden; those that fade away are closed already.
 */
const KIT_LAYERS = ['select-dropdown', 'dropdown']
  .map((name) => `.ant-${name}:not(.ant-${name}-hidden):not([class*="-leave"])`)
  .join()
const isKitOpen = () => document.querySelector(KIT_LAYERS) !== null

/** Closes the topmost layer; true when there was one, even if it has to stay. */
export function closeTopLayer(): boolean {
  if (isKitOpen()) {
    // The kit offers no other way to close whatever it has open.
    const escape = new KeyboardEvent('keydown', { key: 'Escape', bubbles: true })
    ;(document.activeElement ?? document.body).dispatchEvent(escape)
    return true
  }
  const top = topLayer()
  top?.close?.()
  return top !== undefined
}

function onKeyDown(event: KeyboardEvent) {
  // While text is being composed, the key only gives up the composition.
  if (event.key !== 'Escape' || event.isComposing || isKitOpen()) return
  const top = topLayer()
  if (!top) return
  // What opens in answer to this press must not hear it.
  event.stopPropagation()
  if (top.closesOnEscape) top.close?.()
}

/**
 * Puts what opens over a page on the one stack of layers: the Escape key and the back button of the
 * phone's shell close the topmost one only. Without `onClose` the layer stays open to both.
 */
export function useLayer(
  open: boolean,
  onClose: (() => void) | undefined,
  { closesOnEscape = true, isOverAll = false } = {},
) {
  const rests = usePageCovered()
  const own = useRef<Layer>({ close: onClose, closesOnEscape, isOverAll, rests })
  // Before the next key press: whoever sees the layer can close it.
  useLayoutEffect(() => {
    Object.assign(own.current, { close: onClose, closesOnEscape, rests })
  })
  useLayoutEffect(() => {
    if (!open) return
    const layer = own.current
    // First in line, so that the kit has not yet closed what the key was meant for.
    if (!layers.length) window.addEventListener('keydown', onKeyDown, true)
    putOnTop(layers, layer)
    return () => {
      layers.splice(layers.indexOf(layer), 1)
      if (!layers.length) window.removeEventListener('keydown', onKeyDown, true)
    }
  }, [open])
}
