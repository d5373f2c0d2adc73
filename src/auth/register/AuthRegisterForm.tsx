import { useState } from 'react'
import { useNavigate } from 'react-router'
import { wordSpace } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useIsHere } from '#/core/useIsHere'
import { readStoredInviteCode } from '#/data/attribution/inviteCode'
import { AuthFormTitle } from '#/auth/form/AuthFormTitle'
import { AuthLabeledField, UsernameFieldIcon } from '#/auth/form/AuthLabeledField'
import type { TypedCredentials } from '#/auth/login/AuthLoginForm'
import { authLinkAccentClass, authMutedTextClass } from '#/auth/screen/authScreen'
import { AuthSubmitButton } from '#/auth/form/AuthSubmitButton'
import { PasswordField } from '#/auth/form/PasswordField'
import { SocialLoginButtons } from '#/auth/oauth/SocialLoginButtons'
import { useRegistration } from './useRegistration'
import { useUsernameAvailability } from './useUsernameAvailability'
import styles from '#/auth/form/authForm.module.css'

interface Props {
  locale: string
  variant: 'page' | 'modal'
  /** Where the page variant goes after registering. */
  nextPath: string
  loginHref: string
  utmSource?: string
  utmMedium?: string
  utmCampaign?: string
  /** Given, also when empty, it stands in place of the code kept on the device. */
  initialInviteCode?: string
  initialUsername?: string
  initialPassword?: string
  onRegisterSuccess?: () => void
  onSwitchToLogin?: (typed: TypedCredentials) => void
}

export function AuthRegisterForm({
  locale,
  variant,
  nextPath,
  loginHref,
  utmSource,
  utmMedium,
  utmCampaign,
  initialInviteCode,
  initialUsername = '',
  initialPassword = '',
  onRegisterSuccess,
  onSwitchToLogin,
}: Props) {
  const t = useTexts('login', locale)
  const common = useTexts('components.common', locale)
  const navigate = useNavigate()
  const isHere = useIsHere()
  const [username, setUsername] = useState(initialUsername)
  const [password, setPassword] = useState(initialPassword)
  const [inviteCode] = useState(() => initialInviteCode ?? readStoredInviteCode())
  const availability = useUsernameAvailability(locale)
  const checking = availability.status === 'checking'

  const onSignedIn = () => {
    if (variant === 'modal') onRegisterSuccess?.()
    else if (isHere()) void navigate(nextPath)
  }
  const switchToLogin = (typed: TypedCredentials) => {
    if (variant === 'modal' && onSwitchToLogin) onSwitchToLogin(typed)
    else void navigate(loginHref)
  }
  const registration = useRegistration({
    locale,
    inviteCode,
    utm: {
      ...(utmSource && { utm_source: utmSource }),
      ...(utmMedium && { utm_medium: utmMedium }),
      ...(utmCampaign && { utm_campaign: utmCampaign }),
    },
    checkUsername: availability.check,
    onSignedIn,
    onRegisteredOnly(typed) {
      if (isHere()) switchToLogin(typed)
    },
  })

  return (
    <div>
      <AuthFormTitle text={t('createAccount')} className={styles.title} />
      <AuthLabeledField
        label={t('username')}
        placeholder={t('setUsernamePlaceholder')}
        value={username}
        onChange={(text) => {
          setUsername(text)
          availability.edit(text)
        }}
        onBlur={() => {
          if (!registration.submitting) void availability.check(username)
        }}
        autoComplete="username"
        autoCapitalize="none"
        spellCheck={false}
        aria-invalid={availability.status === 'unavailable'}
        trailing={<UsernameFieldIcon />}
      />
      <div role="status" className={`${styles.status} ${availability.message ? styles.fault : ''}`}>
        {availability.message ?? (checking && common('loading'))}
      </div>
      <PasswordField
        label={t('setPasswordLabel')}
        placeholder={t('setPasswordPlaceholder')}
        value={password}
        onChange={setPassword}
        showLabel={t('showPassword')}
        hideLabel={t('hidePassword')}
      />
      <AuthSubmitButton
        busy={registration.submitting}
        disabled={checking}
        // A press that took the field's focus would start its check, which disables the button.
        onMouseDown={(event) => event.preventDefault()}
        onClick={() => void registration.submit({ username, password })}
      >
        {t('registerSubmit')}
      </AuthSubmitButton>
      <p className={`${styles.sibling} ${authMutedTextClass}`}>
        {t('haveAccountYet')}
        {wordSpace(locale)}
        <button
          type="button"
          className={authLinkAccentClass}
          onClick={() => switchToLogin({ username, password })}
        >
          {t('loginNow')}
        </button>
      </p>
      <SocialLoginButtons locale={locale} nextPath={nextPath} onSignedIn={onSignedIn} />
    </div>
  )
}
