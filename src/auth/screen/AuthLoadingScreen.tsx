import { KvSpin } from '#/ui/states/KvSpin'
import { authScreenBgClass } from './authScreen'
import styles from './AuthLoadingScreen.module.css'

/** What a sign-in page shows until it knows what it is to show. */
export function AuthLoadingScreen() {
  return (
    <div className={`${styles.screen} ${authScreenBgClass}`} aria-busy="true">
      <KvSpin size={28} />
    </div>
  )
}
