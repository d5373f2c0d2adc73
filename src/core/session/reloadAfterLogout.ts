import { currentUserId } from './currentUser'
import { idOf } from '#/core/normalizeIdText'
import { storedSession, useUserStore } from './useUserStore'

/**
 * Browsers keep a page that is left, alive with its session, for the way back. When its person has
 * logged out on a later page, it must not bring them back. Returns the way to stop.
 */
export function reloadAfterLogout() {
  let tokenWhenLeft: string | null | undefined
  const leave = () => (tokenWhenLeft = storedSession()?.accessToken)
  const comeBack = ({ persisted }: PageTransitionEvent) => {
    const stored = storedSession()
    if (!persisted || !tokenWhenLeft || stored?.accessToken === tokenWhenLeft) return
    // Nobody gets to see their things while the page loads.
    if (idOf(stored?.user) !== currentUserId()) useUserStore.getState().clearAuth()
    window.location.reload()
  }
  window.addEventListener('pagehide', leave)
  window.addEventListener('pageshow', comeBack)
  return () => {
    window.removeEventListener('pagehide', leave)
    window.removeEventListener('pageshow', comeBack)
  }
}
