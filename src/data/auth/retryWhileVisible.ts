const FIRST_PAUSE_MS = 5000
const LONGEST_PAUSE_MS = 60_000

/**
 * Makes an attempt at once, and again in growing steps while it fails and the page is in view.
 * Returns the way to call it off.
 */
export function retryWhileVisible(attempt: () => Promise<boolean>): () => void {
  let stopped = false
  let due = false
  let pause = FIRST_PAUSE_MS
  let timer: ReturnType<typeof setTimeout> | undefined

  const run = async () => {
    due = false
    if ((await attempt()) || stopped) return
    timer = setTimeout(() => {
      due = true
      runWhenVisible()
    }, pause)
    pause = Math.min(pause * 2, LONGEST_PAUSE_MS)
  }
  const runWhenVisible = () => {
    if (due && !document.hidden) void run()
  }

  document.addEventListener('visibilitychange', runWhenVisible)
  void run()
  return () => {
    stopped = true
    clearTimeout(timer)
    document.removeEventListener('visibilitychange', runWhenVisible)
  }
}
