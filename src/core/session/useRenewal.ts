import { useEffect, useEffectEvent, useRef } from 'react'
import { useUserStore } from './useUserStore'

/** Tells when somebody has signed in, and when a session in doubt has proved good. */
export function useRenewal(tell: () => void) {
  const renewals = useUserStore((session) => session.renewals)
  const known = useRef(renewals)
  // After the drawing: the next person's things may be asked for under a key of their own by then.
  const onRenewal = useEffectEvent(tell)
  useEffect(() => {
    if (known.current !== renewals) onRenewal()
    known.current = renewals
  }, [renewals])
}
