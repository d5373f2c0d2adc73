import type { ReactNode } from 'react'
import { authFieldLabelClass } from '#/auth/screen/authScreen'
import styles from './authForm.module.css'

interface Props {
  /** Of the input in `children`. */
  id: string
  label: string
  children: ReactNode
}

/** Every field of the sign-in forms; they keep their distance by themselves. */
export function FieldWithLabel({ id, label, children }: Props) {
  return (
    <div className={styles.field}>
      <label htmlFor={id} className={authFieldLabelClass}>
        {label}
      </label>
      {children}
    </div>
  )
}
