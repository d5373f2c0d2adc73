import { useEffect, useEffectEvent, useRef } from 'react'

/** Calls once for every new value of a counter that a parent raises; what it was at first counts as seen. */
export function useCounterSignal(signal: number, onRaised: () => void) {
  const seen = useRef(signal)
  const raised = useEffectEvent(onRaised)
  useEffect(() => {
    if (signal <= 0 || signal === seen.current) return
    seen.current = signal
    raised()
  }, [signal])
}
