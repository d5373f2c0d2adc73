/*
 * Puts a labelled KvInput in a box with an optional piece of content after it, and offers a user
 * icon that fits there.
 */
import { UserRound } from 'lucide-react'
import { useId, type ComponentProps, type ReactNode } from 'react'
import { KvInput } from '#/ui/controls/KvInput'
import { authInputClass } from '#/auth/screen/authScreen'
import { FieldWithLabel } from './FieldWithLabel'
import styles from './AuthLabeledField.module.css'

/**
 * Left out because the field sets its own: onChange hands over plain text and the class comes in
 * as inputClassName.
 */
type InputProps = Omit<ComponentProps<typeof KvInput>, 'onChange' | 'onInput' | 'className'>

interface Props extends InputProps {
  label: string
  onChange: (text: string) => void
  /** Drawn inside the input's box; a tap on it reaches the input. */
  trailing?: ReactNode
  /**
   * Replaces the default class instead of adding to it.
   */
  inputClassName?: string
}

export function AuthLabeledField({
  label,
  trailing,
  inputClassName = authInputClass,
  ...input
}: Props) {
  const id = useId()
  return (
    <FieldWithLabel id={id} label={label}>
      <div className={styles.box}>
        <KvInput id={id} {...input} className={inputClassName} />
        {trailing && <span className={styles.trailing}>{trailing}</span>}
      </div>
    </FieldWithLabel>
  )
}

export const UsernameFieldIcon = () => <UserRound size={18} aria-hidden="true" />
