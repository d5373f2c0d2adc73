import { useLocation } from 'react-router'
import { getPathnameFromAppHref, normalizeAppPath } from '#/navigation/paths/appPaths'
import { useNavigationTransition } from '#/navigation/NavigationTransition'
import { KvSpin } from '#/ui/states/KvSpin'
import styles from './NavigationLoadingOverlay.module.css'

/** Covers the screen that is being left until the next one is there. */
export function NavigationLoadingOverlay() {
  const path = normalizeAppPath(useLocation().pathname)
  const { pendingHref } = useNavigationTransition()
  if (!pendingHref || normalizeAppPath(getPathnameFromAppHref(pendingHref)) === path) return null
  return (
    <div className={styles.overlay} role="status" aria-busy aria-label="Loading">
      <span className={styles.badge}>
        <KvSpin size={32} className={styles.spin} />
      </span>
    </div>
  )
}
