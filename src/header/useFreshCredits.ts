/*
 * Runs one effect per signed-in user: it refreshes the balance, then keeps a timer that the
 * observer and the page's visibility start and stop.
 */
import { useEffect, type RefObject } from 'react'
import { useCurrentUserId } from '#/core/session/currentUser'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'

const PERIOD_MS = 60_000

/** Reads the coins when somebody is there to see them: at once, then while the element is in view. */
export function useFreshCredits(shownIn: RefObject<HTMLElement | null>) {
  const userId = useCurrentUserId()
  useEffect(() => {
    if (!userId || !shownIn.current) return
    let isInView = false
    let timer: ReturnType<typeof setInterval> | undefined
    const follow = () => {
      // The old timer goes first, so two never run side by side; coming back into view starts a
      // full new minute.
      clearInterval(timer)
      if (isInView && document.visibilityState === 'visible') {
        timer = setInterval(() => void refreshCreditsBalanceFromApi(), PERIOD_MS)
      }
    }
    const observer = new IntersectionObserver(
      (entries) => {
        // One call can bring several changes; the last is the newest.
        isInView = entries[entries.length - 1]!.isIntersecting
        follow()
      },
      { threshold: 0.01 },
    )
    observer.observe(shownIn.current)
    document.addEventListener('visibilitychange', follow)
    // Does not wait for the observer's first report.
    void refreshCreditsBalanceFromApi()
    return () => {
      clearInterval(timer)
      observer.disconnect()
      document.removeEventListener('visibilitychange', follow)
    }
  }, [shownIn, userId])
}
