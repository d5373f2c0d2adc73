/*
 * A button around a drawing. Since the drawing may have no text, the label for screen readers is
 * required; a class can be added to the basic one.
 */
import type { ReactNode } from 'react'
import styles from './PreviewActionButton.module.css'

interface Props {
  /** The drawing. */
  children: ReactNode
  onClick: () => void
  ariaLabel: string
  className?: string
}

export const PreviewActionButton = ({ children, onClick, ariaLabel, className = '' }: Props) => (
  <button
    type="button"
    className={`${styles.button} ${className}`}
    aria-label={ariaLabel}
    onClick={onClick}
  >
    {children}
  </button>
)
