import { X } from 'lucide-react'
import { useId, type HTMLAttributes, type ReactNode } from 'react'
import { useTexts } from '#/core/language/texts'
import styles from './DialogCard.module.css'

interface Props extends Omit<HTMLAttributes<HTMLElement>, 'title'> {
  /** Names the dialog; without one the caller says what the card is. */
  title?: ReactNode
  /** What can be done, side by side below the content. */
  buttons?: ReactNode
  /** Puts a cross into the corner. */
  onClose?: () => void
  /** Nothing can be pressed while something is sent; the caller disables its own buttons. */
  busy?: boolean
}

/** The card in the middle of a `KvModal`. */
export function DialogCard({
  title,
  buttons,
  onClose,
  busy,
  className = '',
  children,
  ...props
}: Props) {
  const t = useTexts('creation.common')
  const titleId = useId()
  const dialog = title ? { role: 'dialog', 'aria-modal': true, 'aria-labelledby': titleId } : {}
  return (
    <section {...dialog} {...props} aria-busy={busy} className={`${styles.card} ${className}`}>
      {title && (
        <h2 id={titleId} className={`${styles.title} ${onClose ? styles.besideCross : ''}`}>
          {title}
        </h2>
      )}
      {onClose && (
        <button
          type="button"
          className={styles.close}
          aria-label={t('close')}
          disabled={busy}
          onClick={onClose}
        >
          <X size={18} aria-hidden />
        </button>
      )}
      {children}
      {buttons && <div className={styles.buttons}>{buttons}</div>}
    </section>
  )
}
