import { useCallback, useEffect, useRef } from 'react'
import { useStableCallback } from '#/core/useStableCallback'

/** Longer than the answers of one lot are apart. */
const QUIET_MS = 700

/**
 * For what many things ask for at once, such as figures that every follow may have changed: gives a
 * function that can be called any number of times, and `run` follows once it has grown quiet.
 */
export function useOnceQuiet(run: () => void) {
  const latest = useStableCallback(run)
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  useEffect(() => () => clearTimeout(timer.current), [])
  return useCallback(() => {
    clearTimeout(timer.current)
    timer.current = setTimeout(latest, QUIET_MS)
  }, [latest])
}
