/*
 * Draws the login form for a page or a dialog and decides what follows a sign-in. The fields and
 * the remember box live here; usePasswordLogin checks and sends them and calls back with success
 * or refusal. The social buttons are given the same onSignedIn as that hook, so the two share one
 * ending. A refusal opens the help dialog, from which the password reset can be reached as from
 * the link in the form.
 */
import { useState } from 'react'
import { useNavigate } from 'react-router'
import { localePath, wordSpace } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useIsHere } from '#/core/useIsHere'
import { PageLink } from '#/navigation/PageLink'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { AuthFormTitle } from '#/auth/form/AuthFormTitle'
import { AuthLabeledField, UsernameFieldIcon } from '#/auth/form/AuthLabeledField'
import {
  authForgotLinkClass,
  authLinkAccentClass,
  authMutedTextClass,
} from '#/auth/screen/authScreen'
import { AuthSubmitButton } from '#/auth/form/AuthSubmitButton'
import { LoginIssueModal } from './LoginIssueModal'
import { PasswordField } from '#/auth/form/PasswordField'
import { readRememberedAccount } from './rememberedAccount'
import { SocialLoginButtons } from '#/auth/oauth/SocialLoginButtons'
import { usePasswordLogin } from './usePasswordLogin'
import styles from '#/auth/form/authForm.module.css'

/**
 * What goes over to the registration form in the modal, exactly as typed and without trimming.
 */
export interface TypedCredentials {
  username: string
  password: string
}

interface Props {
  locale: string
  variant: 'page' | 'modal'
  /** Where the page variant goes after signing in. */
  nextPath: string
  /**
   * Also the way out for a modal that has no onSwitchToRegister.
   */
  registerHref: string
  /** What was typed into the registration form before it led here. */
  initialUsername?: string
  initialPassword?: string
  /**
   * This callback and the two after it are used in the modal variant only; the page navigates
   * instead.
   */
  onLoginSuccess?: () => void
  onSwitchToRegister?: (typed: TypedCredentials) => void
  onSwitchToForgotPassword?: () => void
}

export function AuthLoginForm({
  locale,
  variant,
  nextPath,
  registerHref,
  initialUsername = '',
  initialPassword = '',
  onLoginSuccess,
  onSwitchToRegister,
  onSwitchToForgotPassword,
}: Props) {
  const t = useTexts('login', locale)
  const navigate = useNavigate()
  const isHere = useIsHere()
  const isModal = variant === 'modal'
  // The form is drawn in the browser only, so what the device remembers can be read right away.
  const [remembered] = useState(() =>
    initialUsername || initialPassword ? null : readRememberedAccount(),
  )
  // With initialUsername 'bob' nothing is read from the device, so the field shows 'bob' and the
  // remember box is off. Without initial values a remembered 'ann' is filled in and the box is
  // ticked.
  const [username, setUsername] = useState(remembered?.username ?? initialUsername)
  const [password, setPassword] = useState(initialPassword)
  const [remember, setRemember] = useState(remembered?.remember ?? false)
  const [issueOpen, setIssueOpen] = useState(false)

  // On a page the move to nextPath happens only while isHere still agrees, so a slow answer does
  // not pull away somebody who has gone elsewhere.
  const onSignedIn = () => {
    if (isModal) {
      // The fields are emptied in case the dialog stays mounted, so the password does not wait
      // there for the next opening.
      setUsername('')
      setPassword('')
      onLoginSuccess?.()
    } else if (isHere()) void navigate(nextPath)
  }
  const login = usePasswordLogin({ locale, onSignedIn, onRefused: () => setIssueOpen(true) })

  const forgotHref = localePath(locale, '/auth/forgot-password')
  // Undefined on a page or without a handler; the form then draws a link instead of a button, and
  // the help dialog navigates to the same address.
  const switchToForgot = isModal ? onSwitchToForgotPassword : undefined

  return (
    <div>
      <AuthFormTitle text={t('welcomeBack')} className={styles.title} />
      <AuthLabeledField
        label={t('accountLabel')}
        placeholder={t('accountPlaceholder')}
        value={username}
        onChange={setUsername}
        autoComplete={isModal ? 'off' : 'username'}
        autoCapitalize="none"
        spellCheck={false}
        trailing={<UsernameFieldIcon />}
      />
      <PasswordField
        label={t('passwordLabel')}
        placeholder={t('passwordPlaceholder')}
        value={password}
        onChange={setPassword}
        showLabel={t('showPassword')}
        hideLabel={t('hidePassword')}
        autoComplete={isModal ? 'new-password' : undefined}
      />
      <div className={styles.options}>
        <label className={`${styles.remember} ${authMutedTextClass}`}>
          <input
            type="checkbox"
            checked={remember}
            onChange={(event) => setRemember(event.target.checked)}
          />
          {t('rememberMe')}
        </label>
        {switchToForgot ? (
          <button type="button" className={authForgotLinkClass} onClick={switchToForgot}>
            {t('forgotPassword')}
          </button>
        ) : (
          <PageLink to={forgotHref} className={authForgotLinkClass}>
            {t('forgotPassword')}
          </PageLink>
        )}
      </div>
      <AuthSubmitButton
        busy={login.submitting}
        onClick={() => void login.submit({ username, password, remember })}
      >
        {t('loginSubmit')}
      </AuthSubmitButton>
      <p className={`${styles.sibling} ${authMutedTextClass}`}>
        {t('noAccountYet')}
        {wordSpace(locale)}
        <button
          type="button"
          className={authLinkAccentClass}
          onClick={() => {
            // The other branch navigates without handing over what was typed.
            if (isModal && onSwitchToRegister) onSwitchToRegister({ username, password })
            else void navigate(registerHref)
          }}
        >
          {t('registerNow')}
        </button>
      </p>
      <SocialLoginButtons locale={locale} nextPath={nextPath} onSignedIn={onSignedIn} />
      <WhenFirst wanted={issueOpen} onClose={() => setIssueOpen(false)}>
        <LoginIssueModal
          visible={issueOpen}
          locale={locale}
          onClose={() => setIssueOpen(false)}
          onForgotPassword={() => {
            // Closes the help before leading on, so that it does not stay open above the password
            // reset.
            setIssueOpen(false)
            if (switchToForgot) switchToForgot()
            else void navigate(forgotHref)
          }}
        />
      </WhenFirst>
    </div>
  )
}
