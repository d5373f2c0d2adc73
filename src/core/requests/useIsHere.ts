import { useCallback, useEffect, useRef } from 'react'

/**
 * Tells after a wait whether the screen that waited is still there: `if (isHere()) navigate(…)`.
 * Nobody who has left it is led anywhere.
 */
export function useIsHere() {
  const isHere = useRef(false)
  useEffect(() => {
    isHere.current = true
    return () => {
      isHere.current = false
    }
  }, [])
  return useCallback(() => isHere.current, [])
}
