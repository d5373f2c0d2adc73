import { X } from 'lucide-react'
import { useId, useState, type ReactNode } from 'react'
import { useLayer } from '#/ui/layers/useLayer'
import styles from './SlideSheet.module.css'

interface Props {
  open: boolean
  onClose: () => void
  /** The sheet has slid away. */
  onGone?: () => void
  title: ReactNode
  closeLabel: string
  children: ReactNode
}

/**
 * Slides up over the lower part of a clip, which plays on above it. Nothing dims the clip: a tap on it
 * closes the sheet.
 */
export function SlideSheet({ open, onClose, onGone, title, closeLabel, children }: Props) {
  const titleId = useId()
  const { ref, tabIndex } = useLayer(open, onClose, { isFree: true })
  const [isMounted, setIsMounted] = useState(open)
  if (open && !isMounted) setIsMounted(true)
  if (!isMounted) return null
  return (
    <section
      ref={ref}
      tabIndex={tabIndex}
      role="dialog"
      aria-labelledby={titleId}
      className={`${styles.sheet} ${open ? '' : styles.leaving}`}
      onAnimationEnd={({ target, currentTarget }) => {
        if (open || target !== currentTarget) return
        setIsMounted(false)
        onGone?.()
      }}
    >
      <header className={styles.header}>
        <h2 id={titleId}>{title}</h2>
        <button type="button" className={styles.close} aria-label={closeLabel} onClick={onClose}>
          <X size={20} aria-hidden />
        </button>
      </header>
      {children}
    </section>
  )
}
