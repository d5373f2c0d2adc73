import { useLayoutEffect, useRef } from 'react'
import { usePageCovered } from '#/navigation/pageCover'

interface Layer {
  /** Undefined while it must stay, for example because it is sending something. */
  close: (() => void) | undefined
  closesOnEscape: boolean
}

/** What lies over the page, the topmost last. */
const layers: Layer[] = []

/** The control kit closes its own pop-ups and dialogs, which lie above everything of ours. */
const KIT_LAYERS = [
  '.ant-modal-wrap:not([style*="display: none"])',
  '.ant-select-dropdown:not(.ant-select-dropdown-hidden)',
  '.ant-dropdown:not(.ant-dropdown-hidden)',
  '.ant-picker-dropdown:not(.ant-picker-dropdown-hidden)',
].join()

/** Closes the topmost layer; true when there was one, even if it has to stay. */
export function closeTopLayer(): boolean {
  const top = layers[layers.length - 1]
  top?.close?.()
  return top !== undefined
}

function onKeyDown({ key, isComposing }: KeyboardEvent) {
  // While text is being composed, the key only gives up the composition.
  if (key !== 'Escape' || isComposing || document.querySelector(KIT_LAYERS)) return
  const top = layers[layers.length - 1]
  if (top?.closesOnEscape) top.close?.()
}

/**
 * Puts what opens over a page on the one stack of layers: the Escape key and the back button of the
 * phone's shell close the topmost one only. Without `onClose` the layer stays open to both.
 */
export function useLayer(
  open: boolean,
  onClose: (() => void) | undefined,
  { closesOnEscape = true } = {},
) {
  const covered = usePageCovered()
  const isOpen = open && !covered
  const own = useRef<Layer>({ close: onClose, closesOnEscape })
  // Before the next key press: whoever sees the layer can close it.
  useLayoutEffect(() => {
    Object.assign(own.current, { close: onClose, closesOnEscape })
  })
  useLayoutEffect(() => {
    if (!isOpen) return
    const layer = own.current
    // First in line, so that the kit has not yet closed what the key was meant for.
    if (!layers.length) window.addEventListener('keydown', onKeyDown, true)
    layers.push(layer)
    return () => {
      layers.splice(layers.indexOf(layer), 1)
      if (!layers.length) window.removeEventListener('keydown', onKeyDown, true)
    }
  }, [isOpen])
}
