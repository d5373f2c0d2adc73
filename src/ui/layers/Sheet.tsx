import { X } from 'lucide-react'
import { useId, useState, type ReactNode } from 'react'
import { KvModal } from './KvModal'
import styles from './Sheet.module.css'

interface Props {
  open: boolean
  /** Left out while the sheet has to stay: nothing closes it then. */
  onClose?: () => void
  title: ReactNode
  /** Names the close button; without it there is none. */
  closeLabel?: string
  className?: string
  /** Mounted anew by every opening, and until the sheet has slid away. */
  children: ReactNode
}

/** What slides up over the dimmed page, as high as its content needs. */
export function Sheet({ open, onClose, title, closeLabel, className = '', ...props }: Props) {
  const titleId = useId()
  const [last, setLast] = useState({ open: false, turn: 0, isGone: true })
  if (open !== last.open) setLast({ open, turn: last.turn + Number(open), isGone: false })

  return (
    <KvModal visible={open} maskClosable closesOnEscape onClose={onClose}>
      {!last.isGone && (
        <section
          key={last.turn}
          role="dialog"
          aria-modal
          aria-labelledby={titleId}
          className={`${styles.sheet} ${open ? '' : styles.leaving} ${className}`}
          onAnimationEnd={({ target, currentTarget }) => {
            if (!open && target === currentTarget) setLast({ ...last, isGone: true })
          }}
        >
          <header className={styles.header}>
            <h2 id={titleId}>{title}</h2>
            {closeLabel && (
              <button
                type="button"
                className={styles.close}
                aria-label={closeLabel}
                disabled={!onClose}
                onClick={onClose}
              >
                <X size={20} aria-hidden />
              </button>
            )}
          </header>
          <div className={`${styles.body} overflow-y-auto`}>{props.children}</div>
        </section>
      )}
    </KvModal>
  )
}
