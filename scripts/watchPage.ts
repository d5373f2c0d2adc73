interface Seen {
  /** When the largest piece of content stood, in ms. */
  content: number
  shift: number
  /** Time beyond 50 ms that tasks kept the page from answering. */
  blocked: number
  longestTask: number
}

/**
 * Runs in the page and gathers in `window.seen` what its visitors notice from then on. Without inner
 * named functions: the compiler's helper for these does not exist there.
 */
export function watchPage() {
  const seen: Seen = { content: 0, shift: 0, blocked: 0, longestTask: 0 }
  Object.assign(window, { seen })
  for (const type of ['largest-contentful-paint', 'layout-shift', 'longtask']) {
    new PerformanceObserver((list) => {
      for (const entry of list.getEntries()) {
        if (type === 'largest-contentful-paint') seen.content = entry.startTime
        if (type === 'layout-shift')
          seen.shift += (entry as PerformanceEntry & { value: number }).value
        if (type === 'longtask') {
          seen.blocked += Math.max(0, entry.duration - 50)
          seen.longestTask = Math.max(seen.longestTask, entry.duration)
        }
      }
    }).observe({ type, buffered: document.readyState === 'loading' })
  }
}

export const seenBy = (page: { evaluate: (read: () => Seen) => Promise<Seen> }) =>
  page.evaluate(() => (window as unknown as { seen: Seen }).seen)
