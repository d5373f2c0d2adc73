import type { ButtonHTMLAttributes } from 'react'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { KvSpin } from '#/ui/states/KvSpin'
import { authPrimaryButtonClass } from '#/auth/screen/authScreen'
import styles from './authForm.module.css'

interface Props extends ButtonHTMLAttributes<HTMLButtonElement> {
  /** Its action is under way. */
  busy: boolean
}

/** What a sign-in form is there for. No form element stands around it: Enter sends nothing. */
export function AuthSubmitButton({ busy, disabled, children, ...props }: Props) {
  return (
    <SteadyButton
      {...props}
      className={`${authPrimaryButtonClass} ${styles.submit}`}
      resting={disabled || busy}
      aria-busy={busy}
    >
      {busy && <KvSpin size={20} />}
      <span className={busy ? 'visually-hidden' : undefined}>{children}</span>
    </SteadyButton>
  )
}
