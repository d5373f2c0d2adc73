import { ScreenState } from '#/ui/ScreenState'
import styles from './ScreenError.module.css'

/** What a person sees and can do when a screen throws or its code does not come. */
export function ScreenError() {
  return (
    <div className={styles.page} role="alert">
      <ScreenState is="error" onRetry={() => window.location.reload()} />
    </div>
  )
}
