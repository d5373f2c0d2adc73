import { useEffect, useState } from 'react'
import { useLocation } from 'react-router'
import { localePath } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useUIStore } from '#/core/useUIStore'
import { toast } from '#/ui/feedback'
import { KvModal } from '#/ui/layers/KvModal'
import { AuthForgotPasswordForm } from './forgot-password/AuthForgotPasswordForm'
import { LoginLegalFooter, RegisterLegalFooter } from './screen/AuthLegalFooter'
import { AuthLoginForm, type TypedCredentials } from './login/AuthLoginForm'
import { AuthRegisterForm } from './register/AuthRegisterForm'
import { AuthScreenChrome } from './screen/AuthScreenChrome'

interface Props {
  visible: boolean
  onClose: () => void
  locale: string
}

/** Signing in, registering and resetting a password without leaving the page. */
export default function AuthModal({ visible, onClose, locale }: Props) {
  const t = useTexts('login', locale)
  const reset = useTexts('resetPassword', locale)
  const mode = useUIStore((ui) => ui.loginModalMode)
  const name = {
    login: t('welcomeBack'),
    register: t('createAccount'),
    'forgot-password': reset('title'),
  }[mode]
  return (
    <KvModal visible={visible} onClose={onClose} fullscreen isOverAll>
      {/* Each opening starts anew: nothing typed or checked outlives a closed modal. */}
      {visible && (
        <div role="dialog" aria-modal="true" aria-label={name}>
          <AuthScreenChrome
            closeLabel={t('close')}
            exitFallbackHref={localePath(locale, '/community')}
            onExit={onClose}
            legal={
              mode === 'login' ? (
                <LoginLegalFooter locale={locale} onLinkClick={onClose} />
              ) : mode === 'register' ? (
                <RegisterLegalFooter locale={locale} onLinkClick={onClose} />
              ) : null
            }
          >
            <Forms onClose={onClose} locale={locale} />
          </AuthScreenChrome>
        </div>
      )}
    </KvModal>
  )
}

function Forms({ onClose, locale }: Omit<Props, 'visible'>) {
  const { pathname, search } = useLocation()
  const { loginModalMode, loginModalExpired, switchLoginModalMode } = useUIStore()
  /** Carried along when somebody finds that they do, or don't, have an account. */
  const [typed, setTyped] = useState<TypedCredentials>({ username: '', password: '' })

  // Here rather than in the form, which comes back whenever somebody has looked at another one.
  const t = useTexts('components.common', locale)
  useEffect(() => {
    if (loginModalExpired) toast.warning(t('loginExpired'))
  }, [loginModalExpired, t])

  const here = pathname + search
  const shared = {
    locale,
    variant: 'modal',
    nextPath: here,
    initialUsername: typed.username,
    initialPassword: typed.password,
  } as const
  const pageOf = (name: string) =>
    `${localePath(locale, `/auth/${name}`)}?next=${encodeURIComponent(here)}`
  const switchTo = (mode: 'login' | 'register') => (credentials: TypedCredentials) => {
    setTyped(credentials)
    switchLoginModalMode(mode)
  }

  switch (loginModalMode) {
    case 'login':
      return (
        <AuthLoginForm
          {...shared}
          registerHref={pageOf('register')}
          onLoginSuccess={onClose}
          onSwitchToRegister={switchTo('register')}
          onSwitchToForgotPassword={() => switchLoginModalMode('forgot-password')}
        />
      )
    case 'register':
      return (
        <AuthRegisterForm
          {...shared}
          loginHref={pageOf('login')}
          onRegisterSuccess={onClose}
          onSwitchToLogin={switchTo('login')}
        />
      )
    default:
      return (
        <AuthForgotPasswordForm
          locale={locale}
          variant="modal"
          onSwitchToLogin={() => switchLoginModalMode('login')}
        />
      )
  }
}
