import { ScreenState } from '#/ui/states/ScreenState'
import styles from './NotificationCenterLayout.module.css'

/** The notification centre until its address can be read. */
export const CenterLoading = () => (
  <div className={styles.center}>
    <ScreenState is="loading" />
  </div>
)
