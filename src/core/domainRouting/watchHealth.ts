import { isHealthy } from './originRequests'

const INTERVAL = 60_000

/**
 * Asks an origin once a minute whether it is well. Two failures in a row end the watch with
 * `onLost`; one alone is a hiccup.
 */
export function watchHealth(
  origin: string,
  { onCheck, onLost }: { onCheck: (passed: boolean) => void; onLost: () => void },
) {
  let failedBefore = false
  const check = async () => {
    const passed = await isHealthy(origin)
    if (!passed && failedBefore) return onLost()
    failedBefore = !passed
    onCheck(passed)
    setTimeout(check, INTERVAL)
  }
  setTimeout(check, INTERVAL)
}
