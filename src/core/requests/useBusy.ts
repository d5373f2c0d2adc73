import { useCallback, useEffect, useRef, useState } from 'react'

/**
 * For a button that sends something: `const [busy, during] = useBusy()`. A second press does nothing
 * while the first is under way, and gives nothing.
 */
export function useBusy() {
  const [busy, setBusy] = useState(false)
  const running = useRef(false)
  const pressed = useRef<Element | null>(null)

  const run = useCallback(async <T>(action: () => Promise<T>): Promise<T | undefined> => {
    if (running.current) return undefined
    running.current = true
    pressed.current = document.activeElement
    setBusy(true)
    try {
      return await action()
    } finally {
      running.current = false
      setBusy(false)
    }
  }, [])

  // A button that was disabled for the time has lost the keyboard, which would start from the top.
  useEffect(() => {
    if (busy || document.activeElement !== document.body) return
    if (pressed.current instanceof HTMLElement) pressed.current.focus({ preventScroll: true })
  }, [busy])

  return [busy, run] as const
}
