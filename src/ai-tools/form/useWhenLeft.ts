import { useEffectEvent, useLayoutEffect } from 'react'

/** Runs when what calls it goes away, as by a step back, which takes the keyboard out of no field. */
export function useWhenLeft(run: () => void) {
  const latest = useEffectEvent(run)
  useLayoutEffect(() => () => latest(), [])
}
