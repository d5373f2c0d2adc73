/*
 * Shows a refusal in a dialog that the message itself controls: a non-empty one opens it, an empty
 * one closes it. The card is drawn only with a message, so it never stands there without its
 * reason.
 */
import { useTexts } from '#/core/language/texts'
import { KvButton } from '#/ui/controls/KvButton'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import styles from './CaptionRefusal.module.css'

interface Props {
  /** Why the text can't be published; "" while nothing is refused. */
  message: string
  /**
   * Serves both the button and the modal. It has to empty the message, or the dialog stays open.
   */
  onClose: () => void
}

export function CaptionRefusal({ message, onClose }: Props) {
  const t = useTexts('publish')
  const common = useTexts('creation.common')
  return (
    <KvModal
      visible={message !== ''}
      onClose={onClose}
      style={{ zIndex: 'var(--layer-publish-gate)' }}
    >
      {message && (
        <DialogCard
          title={t('textAuditRejectedTitle')}
          className={styles.card}
          buttons={
            <KvButton look="primary" onClick={onClose}>
              {common('close')}
            </KvButton>
          }
        >
          <p className={styles.message}>{message}</p>
        </DialogCard>
      )}
    </KvModal>
  )
}
