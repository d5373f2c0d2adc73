import { createContext, useCallback, useContext, useState } from 'react'
import { createShortMemory } from './shortMemory'

/** Shapes seen before, so that a picture that comes back has its box at once. */
const shapes = createShortMemory()

/** True inside a card that people already see: a picture that comes later fits itself into its box. */
export const FixedShape = createContext(false)

/**
 * The bottom padding, in percent, that gives a box its media's shape; square until that is known.
 * Pass the picture's address to have its shape remembered.
 */
export function useMediaAspectPadding(enabled: boolean, url = '') {
  const isFixed = useContext(FixedShape)
  const [shape, setShape] = useState(() => (enabled ? shapes.get(url) : undefined))
  const applyAspectRatio = useCallback(
    (width: number, height: number) => {
      if (!enabled || !(width > 0 && height > 0)) return
      const percent = (height / width) * 100
      if (url) shapes.set(url, percent)
      if (!isFixed) setShape(percent)
    },
    [enabled, url, isFixed],
  )
  return {
    paddingBottom: shape ?? 100,
    isSized: !enabled || isFixed || shape !== undefined,
    /** The media has lost its chance to shape the box. */
    isTooLate: isFixed && shape === undefined,
    applyAspectRatio,
  }
}
