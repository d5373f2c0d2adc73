/*
 * Puts a question with three ways out, each of which is handed straight to the caller: go on,
 * choose another file, or close. The modal is visible for as long as it is mounted, so the caller
 * has to take it away after any of them.
 */
import { X } from 'lucide-react'
import { useId } from 'react'
import { useTexts } from '#/core/language/texts'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvButton } from '#/ui/controls/KvButton'
import { KvModal } from '#/ui/layers/KvModal'
import styles from './AssetAspectRatioWarning.module.css'

interface Props {
  locale: string
  onContinue: () => void
  onReupload: () => void
  onClose: () => void
}

/** Asks whether a file of a poor shape is to be uploaded all the same. */
export function AssetAspectRatioWarning({ locale, onContinue, onReupload, onClose }: Props) {
  const t = useTexts('creation.aiTool', locale)
  // Ties the paragraph to the dialog, so that screen readers read out the warning along with the
  // title.
  const textId = useId()
  return (
    <KvModal visible closesOnEscape onClose={onClose}>
      <DialogCard
        title={t('assetAspectRatioWarningTitle')}
        aria-describedby={textId}
        className={styles.card}
        buttons={
          <>
            <KvButton onClick={onContinue}>{t('assetAspectRatioContinue')}</KvButton>
            <KvButton look="primary" autoFocus onClick={onReupload}>
              {t('assetAspectRatioReupload')}
            </KvButton>
          </>
        }
      >
        <button type="button" className={styles.close} aria-label="Close" onClick={onClose}>
          <X size={18} aria-hidden />
        </button>
        <p id={textId} className={styles.text}>
          {t('assetAspectRatioWarningContent')}
        </p>
      </DialogCard>
    </KvModal>
  )
}
