import { useEffect, useRef } from 'react'
import styles from './AuthFormTitle.module.css'

/** Heads a form or one of its steps, and takes up the keyboard that the one before has left. */
export function AuthFormTitle({ text, className = '' }: { text: string; className?: string }) {
  const heading = useRef<HTMLHeadingElement>(null)
  useEffect(() => {
    if (document.activeElement === document.body) heading.current?.focus({ preventScroll: true })
  }, [text])
  return (
    <h1 ref={heading} tabIndex={-1} className={`${styles.title} ${className}`}>
      {text}
    </h1>
  )
}
