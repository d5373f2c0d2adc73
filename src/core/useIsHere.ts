import { useCallback, useEffect, useRef } from 'react'

/**
 * For answers that come late: whether the screen that asked is still there. Whoever has gone
 * elsewhere meanwhile is not led away from it.
 */
export function useIsHere(): () => boolean {
  const isHere = useRef(true)
  useEffect(() => {
    isHere.current = true
    return () => {
      isHere.current = false
    }
  }, [])
  return useCallback(() => isHere.current, [])
}
