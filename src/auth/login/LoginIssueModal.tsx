/*
 * Shows a dialog with the reason for a refused login, a button to the password reset and a support
 * contact. It holds no state of its own: the parent decides when it is visible and must react to
 * both callbacks.
 */
import { UserRoundX } from 'lucide-react'
import { settings } from '#/core/settings'
import { useTexts } from '#/core/language/texts'
import { KvModal } from '#/ui/layers/KvModal'
import { authLinkAccentClass, authPrimaryButtonClass } from '#/auth/screen/authScreen'
import styles from './LoginIssueModal.module.css'

interface Props {
  visible: boolean
  /**
   * Reached by the confirm button and handed to KvModal for its own ways of closing, the mask and
   * the Escape key.
   */
  onClose: () => void
  locale: string
  /**
   * Does not close the dialog by itself; the caller has to do that, as AuthLoginForm does.
   */
  onForgotPassword: () => void
  /**
   * Shown as plain text; the support handle from the settings unless another is given.
   */
  telegramHandle?: string
}

/** Help after a refused password. */
export function LoginIssueModal({
  visible,
  onClose,
  locale,
  onForgotPassword,
  telegramHandle = settings.supportChatHandle,
}: Props) {
  const t = useTexts('login.loginIssue', locale)
  return (
    <KvModal visible={visible} onClose={onClose} maskClosable closesOnEscape isOverAll>
      <section className={styles.card} role="dialog" aria-modal="true" aria-label={t('title')}>
        <header className={styles.header}>
          <div>
            <h2 className={styles.title}>{t('title')}</h2>
            <p className={styles.subtitle}>{t('subtitle')}</p>
          </div>
          <img
            src="/images/login-failed-icon.webp"
            alt={t('illustrationAlt')}
            width={135}
            height={105}
            className={styles.picture}
          />
        </header>
        <div className={styles.reason}>
          <span className={styles.glyph}>
            <UserRoundX size={18} aria-hidden="true" />
          </span>
          <span className={styles.words}>{t('wrongCredential')}</span>
          <button type="button" className={authLinkAccentClass} onClick={onForgotPassword}>
            {t('forgotPassword')}
          </button>
        </div>
        <p className={styles.contact}>
          {t('contactPrefix')}
          <span className={styles.handle}>{telegramHandle}</span>
        </p>
        <button
          type="button"
          className={`${authPrimaryButtonClass} ${styles.confirm}`}
          onClick={onClose}
        >
          {t('confirm')}
        </button>
      </section>
    </KvModal>
  )
}
