import { ChevronRight, type LucideIcon } from 'lucide-react'
import styles from './SettingsRow.module.css'

interface Props {
  icon: LucideIcon
  label: string
  /** How it stands now. */
  value?: string
  /** A reason to press the row, such as "New version". */
  pill?: string
  /** Without it the row only informs. */
  onPress?: () => void
}

export function SettingsRow({ icon: Icon, label, value, pill, onPress }: Props) {
  const content = (
    <>
      <span className={styles.icon}>
        <Icon size={18} aria-hidden />
      </span>
      <span className={styles.label}>{label}</span>
      {value && <span className={styles.value}>{value}</span>}
      {pill && <span className={styles.pill}>{pill}</span>}
      {onPress && <ChevronRight size={18} aria-hidden className={styles.way} />}
    </>
  )
  return onPress ? (
    <button type="button" className={styles.row} onClick={onPress}>
      {content}
    </button>
  ) : (
    <div className={styles.row}>{content}</div>
  )
}
