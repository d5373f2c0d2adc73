import { useCallback, useEffect, useState } from 'react'
import { useCountdown } from '#/core/useCountdown'

const GIVE_UP_MS = 10_000

/**
 * The time that an ad is shown, in whole seconds. It begins with the first creative that has come,
 * or when nobody waits for it any longer, and stands still while another one lies over it.
 */
export function useAdTime(seconds: number, isOnTop = true) {
  const [isReady, setReady] = useState(false)
  const onReady = useCallback(() => setReady(true), [])
  useEffect(() => {
    const timer = setTimeout(onReady, GIVE_UP_MS)
    return () => clearTimeout(timer)
  }, [onReady])
  const [left] = useCountdown(seconds, isReady && isOnTop)
  return { isReady, onReady, left }
}
