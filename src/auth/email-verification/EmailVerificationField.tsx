/*
 * Draws one row of the verification form: an icon, a text input and whatever the caller puts at
 * its end.
 */
import type { ComponentProps, ReactNode } from 'react'
import { KvInput } from '#/ui/controls/KvInput'
import styles from './EmailVerificationField.module.css'

interface Props extends Omit<ComponentProps<typeof KvInput>, 'type' | 'onChange'> {
  icon: string
  iconSize: [width: number, height: number]
  placeholder: string
  onChange: (text: string) => void
  /** Stands at the end of the row. */
  children?: ReactNode
}

/**
 * The placeholder is required because it also names the input for screen readers. The label and
 * class follow the spread, so they win over passed ones.
 */
export function EmailVerificationField({ icon, iconSize, children, ...input }: Props) {
  return (
    <div className={styles.field}>
      <img src={icon} alt="" width={iconSize[0]} height={iconSize[1]} />
      <KvInput {...input} aria-label={input.placeholder} className={styles.input} />
      {children}
    </div>
  )
}
