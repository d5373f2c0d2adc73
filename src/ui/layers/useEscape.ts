import { useLayoutEffect } from 'react'

/** Closes what lies over the page with the Escape key, wherever the focus is. */
export function useEscape(open: boolean, onClose: () => void) {
  // Before the next key press: whoever sees the layer can close it.
  useLayoutEffect(() => {
    if (!open) return
    const onKeyDown = ({ key, isComposing }: KeyboardEvent) => {
      // While text is being composed, the key only gives up the composition.
      if (key === 'Escape' && !isComposing) onClose()
    }
    window.addEventListener('keydown', onKeyDown)
    return () => window.removeEventListener('keydown', onKeyDown)
  }, [open, onClose])
}
