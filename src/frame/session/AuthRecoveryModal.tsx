import { abortAuthRecoveryAndLogout } from '#/core/session/sessionRecovery'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvButton } from '#/ui/controls/KvButton'
import { KvModal } from '#/ui/layers/KvModal'
import { KvSpin } from '#/ui/states/KvSpin'
import styles from './AuthRecoveryModal.module.css'

/** Holds the screen while a refused session is being tried again; the way out is a fresh sign-in. */
export default function AuthRecoveryModal() {
  const t = useTexts('components.common')
  const open = useUIStore((ui) => ui.isAuthRecoveryModalOpen)
  return (
    <KvModal visible={open} isOverAll>
      <DialogCard className={styles.card} role="status" aria-busy>
        <KvSpin size={32} />
        <p>{t('authRecoveryHint')}</p>
        <KvButton look="primary" className={styles.relogin} onClick={abortAuthRecoveryAndLogout}>
          {t('authRecoveryRelogin')}
        </KvButton>
      </DialogCard>
    </KvModal>
  )
}
