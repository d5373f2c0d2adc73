import { CircleAlert } from 'lucide-react'
import { useId, useState } from 'react'
import { useTexts } from '#/core/language/texts'
import { DialogCard } from './DialogCard'
import { KvButton } from '#/ui/controls/KvButton'
import { KvModal } from './KvModal'
import styles from './InfoTipButton.module.css'

interface ModalProps {
  title: string
  message: string
  onClose: () => void
}

function InfoTipModal({ title, message, onClose }: ModalProps) {
  const t = useTexts('components.aiTools')
  const messageId = useId()
  return (
    <KvModal visible maskClosable closesOnEscape onClose={onClose}>
      <DialogCard
        title={
          <>
            <span className={styles.badge}>
              <CircleAlert size={14} aria-hidden />
            </span>
            {title}
          </>
        }
        aria-describedby={messageId}
        className={styles.card}
      >
        <p id={messageId} className={styles.message}>
          {message}
        </p>
        <KvButton look="primary" className={styles.ok} autoFocus onClick={onClose}>
          {t('gotIt')}
        </KvButton>
      </DialogCard>
    </KvModal>
  )
}

interface Props {
  /** The explanation; without one there is no button. */
  tip?: string
  title?: string
  /** Accessible name of the button. */
  label?: string
}

/** A small mark beside a field's title that explains the field. */
export default function InfoTipButton({ tip, title, label }: Props) {
  const t = useTexts('components.aiTools')
  const [open, setOpen] = useState(false)
  if (!tip) return null
  return (
    <>
      <button
        type="button"
        className={styles.button}
        aria-label={label || t('infoTitle')}
        onClick={() => setOpen(true)}
      >
        <CircleAlert size={14} aria-hidden />
      </button>
      {open && (
        <InfoTipModal
          title={title || t('infoTitle')}
          message={tip}
          onClose={() => setOpen(false)}
        />
      )}
    </>
  )
}
