/**
 * Runs something once the browser has nothing better to do, `timeout` ms later at the latest; web
 * views without idle callbacks wait `otherwise` ms. Returns the way to call it off.
 */
export function whenIdle(run: () => void, timeout: number, otherwise: number): () => void {
  if (typeof window.requestIdleCallback === 'function') {
    const id = window.requestIdleCallback(run, { timeout })
    return () => window.cancelIdleCallback(id)
  }
  const timer = setTimeout(run, otherwise)
  return () => clearTimeout(timer)
}
