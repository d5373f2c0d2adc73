import { ChevronLeft } from 'lucide-react'
import { useEffect, useId, useRef, type ReactNode } from 'react'
import { useUIStore } from '#/core/useUIStore'
import { KvModal } from '#/ui/layers/KvModal'
import styles from './EditorLayer.module.css'

interface Props {
  visible: boolean
  onClose: () => void
  title: string
  closeLabel: string
  /** A dialog that is as high as it may be, however little it holds. */
  tall?: boolean
  /** The one button at the bottom. */
  submit: { label: ReactNode; disabled?: boolean; onClick: () => void }
  children: ReactNode
}

/**
 * What the editor opens over the page: the whole screen of a phone, a dialog on a desktop. It stays
 * the same piece when a window changes from one to the other, and keeps what was typed.
 */
export function EditorLayer({ visible, onClose, title, closeLabel, submit, ...props }: Props) {
  const isDesktop = useUIStore((state) => state.isDesktop)
  const titleId = useId()
  const body = useRef<HTMLDivElement>(null)
  useEffect(() => {
    if (visible) body.current?.scrollTo({ top: 0 })
  }, [visible])

  return (
    <KvModal
      visible={visible}
      onClose={onClose}
      fullscreen={!isDesktop}
      maskClosable={isDesktop}
      closesOnEscape
    >
      <section
        role="dialog"
        aria-modal
        aria-labelledby={titleId}
        className={`${styles.layer} ${isDesktop ? styles.dialog : ''} ${props.tall ? styles.tall : ''}`}
      >
        <header className={styles.header}>
          <button type="button" className={styles.close} aria-label={closeLabel} onClick={onClose}>
            <ChevronLeft size={24} aria-hidden />
          </button>
          <h2 id={titleId}>{title}</h2>
        </header>
        <div ref={body} className={`${styles.body} overflow-y-auto`}>
          {props.children}
        </div>
        <footer className={styles.footer}>
          <button
            type="button"
            className={styles.submit}
            disabled={submit.disabled}
            onClick={submit.onClick}
          >
            {submit.label}
          </button>
        </footer>
      </section>
    </KvModal>
  )
}
