/*
 * Offers a set of options as buttons, with the current one marked as pressed. The caller holds the
 * value. Option values serve as React keys, so they must differ from each other.
 */
import type { ReactNode } from 'react'
import styles from './StyleOptionGrid.module.css'

interface Props<T extends string> {
  value: T
  options: readonly { value: T; label: string; icon: ReactNode }[]
  onChange: (value: T) => void
}

export const StyleOptionGrid = <T extends string>({ value, options, onChange }: Props<T>) => (
  <div className={styles.grid}>
    {options.map((option) => (
      <button
        key={option.value}
        type="button"
        aria-pressed={option.value === value}
        className={styles.option}
        onClick={() => onChange(option.value)}
      >
        {option.icon}
        {option.label}
      </button>
    ))}
  </div>
)
