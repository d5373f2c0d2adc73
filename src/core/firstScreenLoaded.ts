import { useEffect, useState } from 'react'

/** What the first screen needs comes in closer steps than this, also on a slow line. */
const SILENCE_MS = 1500

let silence: Promise<void> | undefined

/**
 * Settles once nothing has come over the line for a while: the first screen has all it asked for.
 * What is seen later waits for it, so that it takes nothing from what is seen first.
 */
export const firstScreenLoaded = () =>
  (silence ??= new Promise((resolve) => {
    let timer: ReturnType<typeof setTimeout>
    const wait = () => {
      clearTimeout(timer)
      timer = setTimeout(() => {
        observer.disconnect()
        resolve()
      }, SILENCE_MS)
    }
    const observer = new PerformanceObserver(wait)
    observer.observe({ entryTypes: ['resource'] })
    wait()
  }))

export function useFirstScreenLoaded() {
  const [isLoaded, setIsLoaded] = useState(false)
  useEffect(() => void firstScreenLoaded().then(() => setIsLoaded(true)), [])
  return isLoaded
}
