/*
 * Shows a warning, the account's name and a password field, and passes the password to the
 * deletion hook when the form is submitted. The hook gives back a busy flag, which locks the
 * field, both buttons and the ways of closing while the request runs. The password lives in this
 * component's state, so it lasts as long as the dialog stays mounted: a failed try keeps it,
 * unmounting drops it.
 */
import { Trash2 } from 'lucide-react'
import { useId, useState } from 'react'
import { useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { KvButton } from '#/ui/controls/KvButton'
import { KvInput } from '#/ui/controls/KvInput'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import { useAccountDeletion } from './useAccountDeletion'
import styles from './AccountDeletionDialog.module.css'

/** Asks for the password before everything is gone. Mounted for one try, which it forgets. */
export default function AccountDeletionDialog({ onClose }: { onClose: () => void }) {
  const t = useTexts('personal.accountDeletion')
  const user = useUserStore((session) => session.user)
  // Kept exactly as typed. Trimming would change a password with spaces at its ends, and two
  // spaces already count as filled in.
  const [password, setPassword] = useState('')
  const [isDeleting, deleteAccount] = useAccountDeletion(onClose)
  // The confirm button stands in the card's footer, outside the form element. Its `form` attribute
  // with this id is what makes it submit.
  const formId = useId()
  const nameId = useId()
  const passwordId = useId()
  // Ties the warning to the dialog, so that screen readers read it out as the dialog's
  // description.
  const warningId = useId()

  // During a deletion the modal gets no `onClose`, so Escape cannot dismiss it halfway. The name
  // shown is the trimmed username, then the identifier, then a dash; a username of spaces alone
  // trims to nothing and is passed over.
  return (
    <KvModal visible closesOnEscape onClose={isDeleting ? undefined : onClose}>
      <DialogCard
        className={styles.card}
        onClose={onClose}
        busy={isDeleting}
        aria-describedby={warningId}
        title={
          <span className={styles.title}>
            <Trash2 size={18} aria-hidden />
            {t('title')}
          </span>
        }
        buttons={
          <>
            <KvButton disabled={isDeleting} onClick={onClose}>
              {t('cancel')}
            </KvButton>
            <KvButton look="danger" type="submit" form={formId} disabled={isDeleting || !password}>
              {t(isDeleting ? 'deleting' : 'confirm')}
            </KvButton>
          </>
        }
      >
        <form
          id={formId}
          className={styles.form}
          onSubmit={(event) => {
            // The browser's own submission would reload the page. A submit event can arrive with
            // an empty password despite the disabled button, and it is then left to
            // `deleteAccount` to answer it.
            event.preventDefault()
            deleteAccount(password)
          }}
        >
          <p id={warningId} className={styles.warning}>
            {t('description')}
          </p>
          <label htmlFor={nameId}>{t('currentUsername')}</label>
          <KvInput
            id={nameId}
            className={styles.field}
            value={user?.username?.trim() || user?.identifier?.trim() || '-'}
            readOnly
            autoComplete="username"
          />
          <label htmlFor={passwordId}>{t('passwordLabel')}</label>
          <KvInput
            id={passwordId}
            className={styles.field}
            type="password"
            value={password}
            onChange={setPassword}
            placeholder={t('passwordPlaceholder')}
            autoComplete="current-password"
            autoFocus
            disabled={isDeleting}
          />
        </form>
      </DialogCard>
    </KvModal>
  )
}
