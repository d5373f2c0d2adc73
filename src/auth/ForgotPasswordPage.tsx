import { useEffect } from 'react'
import { useNavigate, useSearchParams } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useEmailVerificationProfile } from '#/data/auth/useEmailVerificationProfile'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { KvSpin } from '#/ui/states/KvSpin'
import { AuthForgotPasswordForm } from './forgot-password/AuthForgotPasswordForm'
import { AuthLoadingScreen } from './screen/AuthLoadingScreen'
import { AuthPageChrome } from './screen/AuthPageChrome'
import styles from './ForgotPasswordPage.module.css'

/** Sets a new password: a forgotten one, or with "?mode=change" that of the signed-in user. */
export default function ForgotPasswordPage() {
  return (
    <BrowserOnly fallback={<AuthLoadingScreen />}>
      <NewPassword />
    </BrowserOnly>
  )
}

function NewPassword() {
  const locale = useLocale()
  const changing = useSearchParams()[0].get('mode') === 'change'
  if (changing) return <ChangePassword />
  return (
    <AuthPageChrome exit={`/${locale}`}>
      <AuthForgotPasswordForm locale={locale} variant="page" mode="forgot" />
    </AuthPageChrome>
  )
}

/** Only for a verified address, since the code for the change is mailed there. */
function ChangePassword() {
  const locale = useLocale()
  const navigate = useNavigate()
  const restored = useAuthHydration()
  const signedIn = useUserStore(isSignedIn)
  const { status } = useEmailVerificationProfile()
  const settings = localePath(locale, '/personal/settings')
  const refused = restored && (!signedIn || status === 'unverified')

  useEffect(() => {
    if (refused) void navigate(settings, { replace: true })
  }, [refused, navigate, settings])

  return (
    <AuthPageChrome exit={settings} showLogo={false}>
      {status === 'verified' ? (
        <AuthForgotPasswordForm locale={locale} variant="page" mode="change" />
      ) : (
        <div className={styles.waiting} aria-busy="true">
          <KvSpin size={28} />
        </div>
      )}
    </AuthPageChrome>
  )
}
