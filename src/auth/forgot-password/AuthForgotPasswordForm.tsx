/*
 * Draws the two steps of a password reset: address and code first, then the new password twice.
 * The typed values live here and are handed to usePasswordReset with each call, while that hook
 * owns the step, the busy flags and the countdown. The same form serves somebody who forgot the
 * password and somebody signed in who changes it; mode and variant decide the titles, whether the
 * address can be edited and where the form leads afterwards.
 */
import { Mail } from 'lucide-react'
import { useId, useState } from 'react'
import { useNavigate } from 'react-router'
import { localePath } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useIsHere } from '#/core/useIsHere'
import { useUIStore } from '#/core/useUIStore'
import { useUserStore } from '#/core/session/useUserStore'
import { toast } from '#/ui/feedback'
import { KvInput } from '#/ui/controls/KvInput'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { AuthFormTitle } from '#/auth/form/AuthFormTitle'
import { AuthLabeledField } from '#/auth/form/AuthLabeledField'
import { authLinkAccentClass, authMutedTextClass } from '#/auth/screen/authScreen'
import { AuthSubmitButton } from '#/auth/form/AuthSubmitButton'
import { FieldWithLabel } from '#/auth/form/FieldWithLabel'
import { PasswordField } from '#/auth/form/PasswordField'
import { usePasswordReset } from './usePasswordReset'
import styles from './AuthForgotPasswordForm.module.css'

interface Props {
  locale: string
  variant: 'page' | 'modal'
  /** "change" is for somebody signed in, whose address is known. */
  mode?: 'forgot' | 'change'
  /**
   * Called in the modal variant when mode is 'forgot'; a page or a change of password leads
   * elsewhere.
   */
  onSwitchToLogin?: () => void
}

export function AuthForgotPasswordForm({
  locale,
  variant,
  mode = 'forgot',
  onSwitchToLogin,
}: Props) {
  const t = useTexts('resetPassword', locale)
  const login = useTexts('login', locale)
  const navigate = useNavigate()
  const isHere = useIsHere()
  // Shared by the code's label, its input and onCodeSent below, which finds the input through it.
  const codeId = useId()
  const changing = mode === 'change'
  // Empty in 'forgot' mode even when a user is stored, and empty in 'change' mode when that user
  // has no address. The e-mail field is locked only when this is not empty, so such a user can
  // still type one.
  const knownEmail = useUserStore(({ user }) => (changing && user?.email) || '')
  const [typedEmail, setEmail] = useState('')
  const email = knownEmail || typedEmail
  // Kept in this component rather than in the step's markup, because the second step sends the
  // code again with the new password, and going back shows it still filled in.
  const [code, setCode] = useState('')
  const [password, setPassword] = useState('')
  const [repeated, setRepeated] = useState('')

  // Replaces the history entry, so the browser's Back button does not return to the form.
  const backToSettings = () =>
    void navigate(localePath(locale, '/personal/settings'), { replace: true })
  const openLogin = () => useUIStore.getState().showLoginModal({ mode: 'login' })

  const reset = usePasswordReset({
    locale,
    // The button stays disabled for a while, and the code is what comes next.
    onCodeSent: () => document.getElementById(codeId)?.focus(),
    onDone() {
      toast.success(changing ? t('changeSuccess') : t('success'))
      // The toast above shows in either case; moving to another screen is only right while isHere
      // still says yes, or somebody who has left would be pulled away.
      if (!isHere()) return
      if (changing) return backToSettings()
      if (variant === 'modal') return onSwitchToLogin?.()
      // On a page the login dialog is opened, and the community page takes the place of the
      // finished form in the history.
      openLogin()
      void navigate(localePath(locale, '/community'), { replace: true })
    },
  })

  // Runs from the link under the form, at both steps. A modal without onSwitchToLogin falls back
  // to opening the login dialog through the UI store.
  const leave = () => {
    if (changing) backToSettings()
    else if (variant === 'modal' && onSwitchToLogin) onSwitchToLogin()
    else openLogin()
  }

  return (
    <div>
      <div className={styles.steps} aria-hidden="true">
        <i className={reset.step === 1 ? styles.current : ''} />
        <hr />
        <i className={reset.step === 2 ? styles.current : ''} />
      </div>
      <AuthFormTitle
        className={styles.title}
        text={reset.step === 2 ? t('step2Title') : changing ? t('changeTitle') : t('title')}
      />
      <p className={`${styles.subtitle} ${authMutedTextClass}`}>
        {reset.step === 2 ? t('step2Subtitle') : t('step1Subtitle')}
      </p>

      {reset.step === 1 ? (
        <>
          <AuthLabeledField
            label={t('emailPlaceholder')}
            placeholder={t('emailPlaceholder')}
            type="email"
            autoComplete="email"
            value={email}
            onChange={setEmail}
            disabled={knownEmail !== ''}
            trailing={<Mail size={18} aria-hidden="true" />}
          />
          <FieldWithLabel id={codeId} label={t('codePlaceholder')}>
            <div className={styles.codeBox}>
              <KvInput
                id={codeId}
                className={styles.code}
                placeholder={t('codePlaceholder')}
                autoComplete="one-time-code"
                value={code}
                onChange={setCode}
              />
              <SteadyButton
                className={styles.getCode}
                resting={reset.sending || reset.secondsLeft > 0}
                onClick={() => void reset.requestCode(email)}
              >
                {reset.secondsLeft > 0
                  ? login('resendVerificationIn', { seconds: reset.secondsLeft })
                  : t('getCode')}
              </SteadyButton>
            </div>
          </FieldWithLabel>
          <AuthSubmitButton
            busy={reset.verifying}
            onClick={() => void reset.checkCode(email, code)}
          >
            {t('next')}
          </AuthSubmitButton>
        </>
      ) : (
        <>
          <PasswordField
            label={t('newPassword')}
            placeholder={t('newPassword')}
            value={password}
            onChange={setPassword}
            showLabel={login('showPassword')}
            hideLabel={login('hidePassword')}
          />
          <PasswordField
            label={t('confirmNewPassword')}
            placeholder={t('confirmNewPassword')}
            value={repeated}
            onChange={setRepeated}
            showLabel={login('showPassword')}
            hideLabel={login('hidePassword')}
          />
          <AuthSubmitButton
            busy={reset.submitting}
            onClick={() => void reset.setPassword(email, code, password, repeated)}
          >
            {t('submit')}
          </AuthSubmitButton>
          <p className={styles.link}>
            <button type="button" className={authMutedTextClass} onClick={reset.back}>
              {t('back')}
            </button>
          </p>
        </>
      )}
      <p className={styles.link}>
        <button type="button" className={authLinkAccentClass} onClick={leave}>
          {changing ? t('changeBack') : t('backToLogin')}
        </button>
      </p>
    </div>
  )
}
