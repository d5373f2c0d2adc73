import { useCallback, useLayoutEffect, useRef } from 'react'

/**
 * The same function at every drawing, which does what the latest `run` does. For the cards of a long
 * list: with a new handler after every page, all of them would be drawn anew.
 */
export function useStableCallback<Args extends unknown[]>(run: (...args: Args) => void) {
  const latest = useRef(run)
  useLayoutEffect(() => {
    latest.current = run
  })
  return useCallback((...args: Args) => latest.current(...args), [])
}
