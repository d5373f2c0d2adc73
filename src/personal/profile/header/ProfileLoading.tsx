import { ScreenState } from '#/ui/states/ScreenState'
import styles from './ProfileLoading.module.css'

/** In the middle of a page that has nothing to show until it knows whom. */
export const ProfileLoading = () => <ScreenState is="loading" className={styles.page} />
