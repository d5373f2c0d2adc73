import { useEffect, useRef } from 'react'
import styles from './AuthFormTitle.module.css'

/** Heads a form, where it takes up a keyboard that is nowhere, or one of its steps, which starts here. */
export function AuthFormTitle({ text, className = '' }: { text: string; className?: string }) {
  const heading = useRef<HTMLHeadingElement>(null)
  const last = useRef(text)
  useEffect(() => {
    const isNextStep = last.current !== text
    last.current = text
    if (isNextStep || document.activeElement === document.body) {
      heading.current?.focus({ preventScroll: true })
    }
  }, [text])
  return (
    <h1 ref={heading} tabIndex={-1} className={`${styles.title} ${className}`}>
      {text}
    </h1>
  )
}
