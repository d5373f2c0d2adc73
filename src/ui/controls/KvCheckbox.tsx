/*
 * A styled checkbox whose state the caller holds: a click only reports the wanted value, and
 * `checked` decides what is shown.
 */
import styles from './KvCheckbox.module.css'

interface Props {
  checked: boolean
  onChange?: (checked: boolean) => void
}

/** The label around it gives its name. */
export function KvCheckbox({ checked, onChange }: Props) {
  return (
    <input
      type="checkbox"
      className={styles.box}
      checked={checked}
      onChange={({ target }) => onChange?.(target.checked)}
    />
  )
}
