import { useCallback, useRef, useState } from 'react'

/**
 * For a button that sends something: `const [busy, during] = useBusy()`. A second press does nothing
 * while the first is under way, and gives nothing.
 */
export function useBusy() {
  const [busy, setBusy] = useState(false)
  const running = useRef(false)

  const run = useCallback(async <T>(action: () => Promise<T>): Promise<T | undefined> => {
    if (running.current) return undefined
    running.current = true
    setBusy(true)
    try {
      return await action()
    } finally {
      running.current = false
      setBusy(false)
    }
  }, [])

  return [busy, run] as const
}
