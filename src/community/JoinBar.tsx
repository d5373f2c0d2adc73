import type { ReactNode } from 'react'
import styles from './JoinBar.module.css'

interface Props {
  /** It comes once people have scrolled past what it would cover. */
  shown: boolean
  disabled: boolean
  onClick: () => void
  children: ReactNode
}

/** The one thing to do in a pane: the pane's last element, which stays at the window's lower edge. */
export const JoinBar = ({ shown, ...button }: Props) => (
  <div className={`${styles.bar} ${shown ? '' : styles.hidden}`}>
    <button type="button" className={styles.button} {...button} />
  </div>
)
