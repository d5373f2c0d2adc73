import { X } from 'lucide-react'
import { useId, useState, type HTMLAttributes } from 'react'
import { useLayer } from './useLayer'
import styles from './PromptDrawer.module.css'

interface Props extends HTMLAttributes<HTMLElement> {
  show: boolean
  title: string
  closeLabel: string
  onClose: () => void
}

/**
 * A panel that slides up over the lower edge of the positioned element around it. It never blocks
 * the page, and stays until it has slid away.
 */
export function PromptDrawer({
  show,
  title,
  closeLabel,
  onClose,
  className = '',
  children,
  ...props
}: Props) {
  const titleId = useId()
  const [rendered, setRendered] = useState(show)
  if (show && !rendered) setRendered(true)
  // The keyboard comes along, since the page may be endless, but it is free to leave again.
  const { ref, tabIndex } = useLayer(show, onClose, { isFree: true })

  if (!rendered) return null
  return (
    <div className={styles.layer}>
      <section
        {...props}
        ref={ref}
        tabIndex={tabIndex}
        role="dialog"
        aria-labelledby={titleId}
        className={`${styles.panel} ${show ? styles.opening : styles.closing} ${className}`}
        onAnimationEnd={({ target, currentTarget }) => {
          if (!show && target === currentTarget) setRendered(false)
        }}
      >
        <button type="button" className={styles.close} aria-label={closeLabel} onClick={onClose}>
          <X size={18} aria-hidden />
        </button>
        <h2 id={titleId} className={styles.title}>
          {title}
        </h2>
        {children}
      </section>
    </div>
  )
}
