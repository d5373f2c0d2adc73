import { useCallback } from 'react'

const CHECK_MS = 100
/** A picture that is still unknown by then lies far from the screen; its load event comes in time. */
const GIVE_UP_MS = 5000

/**
 * The `ref` of a picture whose size is told as soon as its first bytes are there, long before it has
 * loaded: boxes take their shape at once and nothing below them jumps later.
 */
export const useEarlyPictureSize = (report: (width: number, height: number) => void) =>
  useCallback(
    (image: HTMLImageElement) => {
      const giveUpAt = Date.now() + GIVE_UP_MS
      const timer = setInterval(() => {
        if (image.naturalWidth) report(image.naturalWidth, image.naturalHeight)
        if (image.naturalWidth || Date.now() > giveUpAt) clearInterval(timer)
      }, CHECK_MS)
      return () => clearInterval(timer)
    },
    [report],
  )
