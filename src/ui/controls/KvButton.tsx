import type { ButtonHTMLAttributes } from 'react'
import { KvSpin } from '#/ui/states/KvSpin'
import { SteadyButton } from './SteadyButton'
import styles from './KvButton.module.css'

interface Props extends ButtonHTMLAttributes<HTMLButtonElement> {
  /** "primary" is the one thing to do on a screen or in a dialog, "danger" the same where it destroys. */
  look?: 'primary' | 'danger' | 'quiet'
  /** Its action is under way: a spinner takes the place of the words, and nothing can be pressed. */
  busy?: boolean
  /** For bars and rows; a finger finds it all the same. */
  small?: boolean
}

export function KvButton({
  look = 'quiet',
  busy = false,
  small = false,
  disabled = false,
  className = '',
  ...props
}: Props) {
  return (
    <SteadyButton
      {...props}
      resting={busy || disabled}
      aria-busy={busy}
      className={`${styles.button} ${styles[look]} ${small ? styles.small : ''} ${className}`}
    >
      <span className={styles.words}>{props.children}</span>
      {busy && <KvSpin className={styles.spin} />}
    </SteadyButton>
  )
}
