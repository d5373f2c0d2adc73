import { FileText } from 'lucide-react'
import { useTexts } from '#/core/language/texts'
import { KvButton } from '#/ui/controls/KvButton'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import styles from './DraftDialog.module.css'

interface Props {
  open: boolean
  onLoad: () => void
  onDiscard: () => void
}

/** Asks whether to go on with the post of last time. It stays until it is answered. */
export function DraftDialog({ open, onLoad, onDiscard }: Props) {
  const t = useTexts('publish')
  return (
    <KvModal
      visible={open}
      style={{
        zIndex: 'var(--layer-draft-dialog)',
        background: 'rgba(0, 0, 0, 0.7)',
        WebkitBackdropFilter: 'blur(6px)',
        backdropFilter: 'blur(6px)',
      }}
    >
      {open && (
        <DialogCard
          title={
            <>
              <span className={styles.icon}>
                <FileText size={24} aria-hidden />
              </span>
              {t('draftFoundTitle')}
            </>
          }
          className={styles.card}
          buttons={
            <>
              <KvButton onClick={onDiscard}>{t('draftDiscardButton')}</KvButton>
              <KvButton look="primary" onClick={onLoad}>
                {t('draftLoadButton')}
              </KvButton>
            </>
          }
        >
          <p className={styles.text}>{t('draftFoundContent')}</p>
        </DialogCard>
      )}
    </KvModal>
  )
}
