/*
 * Draws a password input with a button that switches between hidden and readable text. The value
 * belongs to the caller; only the visibility is kept here, and it starts hidden on each mount.
 */
import { Eye, EyeOff } from 'lucide-react'
import { useId, useState } from 'react'
import { KvInput } from '#/ui/controls/KvInput'
import { authInputPasswordClass } from '#/auth/screen/authScreen'
import { FieldWithLabel } from './FieldWithLabel'
import styles from './PasswordField.module.css'

interface Props {
  value: string
  onChange: (text: string) => void
  placeholder: string
  /**
   * Without it the bare box is returned and the placeholder names the input for screen readers.
   */
  label?: string
  className?: string
  showLabel: string
  hideLabel: string
  /**
   * Holds in both states when given; otherwise it is 'current-password' while hidden and 'off'
   * while readable.
   */
  autoComplete?: string
}

export function PasswordField({
  value,
  onChange,
  placeholder,
  label,
  className = '',
  showLabel,
  hideLabel,
  autoComplete,
}: Props) {
  const id = useId()
  const [shown, setShown] = useState(false)
  // The icon shows the present state, the button's label the action a click brings.
  const Icon = shown ? Eye : EyeOff
  const box = (
    <div className={`${styles.box} ${className}`}>
      <KvInput
        id={id}
        type={shown ? 'text' : 'password'}
        value={value}
        onChange={onChange}
        placeholder={placeholder}
        aria-label={label ? undefined : placeholder}
        autoComplete={autoComplete ?? (shown ? 'off' : 'current-password')}
        autoCapitalize="none"
        spellCheck={false}
        className={authInputPasswordClass}
      />
      <button
        type="button"
        className={styles.toggle}
        aria-label={shown ? hideLabel : showLabel}
        onClick={() => setShown(!shown)}
      >
        <Icon size={18} />
      </button>
    </div>
  )
  if (!label) return box
  return (
    <FieldWithLabel id={id} label={label}>
      {box}
    </FieldWithLabel>
  )
}
