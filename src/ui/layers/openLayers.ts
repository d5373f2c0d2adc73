import type { RefObject } from 'react'

export interface LayerOptions {
  closesOnEscape?: boolean
  /** Covers only a part of the page: the keyboard comes along, but may leave again. */
  isFree?: boolean
  /** Lies over whatever else is open or opens later; "always" over those that do so as well. */
  isOverAll?: boolean | 'always'
  /** What dims the page. */
  backdrop?: RefObject<HTMLElement | null>
}

/** Something that is open over the page. */
export interface OpenLayer extends LayerOptions {
  /** Undefined while it must stay; null where Escape and the back button pass it by. */
  close: (() => void) | null | undefined
  /** What has the keyboard. Menus and the like see to that themselves. */
  element: HTMLElement | null
  /** The page that it belongs to lies under another one. */
  rests: boolean
}

/**
 * The topmost last. `useLayer` asks it what Escape closes, `useFocusInside` where the keyboard has to
 * be, and `KvModal` which dialog is drawn over which.
 */
export const openLayers: OpenLayer[] = []

const rankOf = ({ isOverAll = false }: OpenLayer) => [false, true, 'always'].indexOf(isOverAll)

/** Gives what takes the layer out again. */
export function putOnTop(layer: OpenLayer) {
  const limit = openLayers.findIndex((other) => rankOf(other) > rankOf(layer))
  openLayers.splice(limit < 0 ? openLayers.length : limit, 0, layer)
  return () => void openLayers.splice(openLayers.indexOf(layer), 1)
}
