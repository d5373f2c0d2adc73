/*
 * A native checkbox announced as a switch. The caller holds its state: a click reports the wanted
 * value, and the switch follows `checked`.
 */
import styles from './KvSwitch.module.css'

interface Props {
  /** Accessible name. */
  label: string
  checked: boolean
  onChange?: (checked: boolean) => void
  disabled?: boolean
}

export function KvSwitch({ label, checked, onChange, disabled }: Props) {
  return (
    <input
      type="checkbox"
      role="switch"
      aria-label={label}
      className={styles.switch}
      checked={checked}
      disabled={disabled}
      onChange={({ target }) => onChange?.(target.checked)}
    />
  )
}
