import { useId, useState } from 'react'
import { KvButton } from '#/ui/controls/KvButton'
import { KvInput } from '#/ui/controls/KvInput'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import type { ProfileText } from './useProfileChanges'
import { useProfileEditTexts } from './useProfileEditTexts'
import styles from './ProfileTextDialog.module.css'

interface Props {
  name: ProfileText
  /** What the field holds now. */
  text: string
  isSaving: boolean
  onSave: (text: string) => void
  onClose: () => void
}

const LIMITS = { nickname: 40, bio: 120 }

/** Mounted for one change: a refused text stays, to be mended. */
export default function ProfileTextDialog({ name, text, isSaving, onSave, onClose }: Props) {
  const t = useProfileEditTexts()
  const formId = useId()
  const [draft, setDraft] = useState(text)
  const title = t(name === 'bio' ? 'editBio' : 'editNickname')
  return (
    <KvModal visible closesOnEscape onClose={isSaving ? undefined : onClose}>
      <DialogCard
        title={title}
        className={styles.card}
        onClose={onClose}
        busy={isSaving}
        buttons={
          <>
            <KvButton disabled={isSaving} onClick={onClose}>
              {t('cancel')}
            </KvButton>
            <KvButton look="primary" type="submit" form={formId} disabled={isSaving}>
              {t(isSaving ? 'saving' : 'save')}
            </KvButton>
          </>
        }
      >
        <form
          id={formId}
          onSubmit={(event) => {
            event.preventDefault()
            onSave(draft)
          }}
        >
          <p className={styles.hint}>{t('modalHint')}</p>
          <KvInput
            className={styles.field}
            value={draft}
            onChange={setDraft}
            maxLength={LIMITS[name]}
            placeholder={t(name === 'bio' ? 'bioPlaceholder' : 'nicknamePlaceholder')}
            aria-label={t(name)}
            autoFocus
          />
        </form>
      </DialogCard>
    </KvModal>
  )
}
