import { useCallback, useEffect, useRef } from 'react'

/**
 * For answers that come late: whether the screen that asked is still there. If not, they must not lead
 * the user away from another one.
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
