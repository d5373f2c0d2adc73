import type { ComponentPropsWithRef } from 'react'
import styles from './HeaderIconButton.module.css'

interface Props extends ComponentPropsWithRef<'button'> {
  'aria-label': string
}

/**
 * An icon in a header: small to the eye on phones, as high as the header to the finger. A mouse that
 * rests on it learns its name.
 */
export function HeaderIconButton({ className = '', ...props }: Props) {
  return (
    <button
      type="button"
      title={props['aria-label']}
      {...props}
      className={`${styles.button} ${className}`}
    />
  )
}
