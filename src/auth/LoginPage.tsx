import { useLocale } from '#/core/locale'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { AuthLoadingScreen } from './AuthLoadingScreen'
import { AuthLoginForm } from './AuthLoginForm'
import { AuthPageChrome } from './AuthPageChrome'
import { LoginLegalFooter } from './AuthLegalFooter'
import { useAuthPageLinks } from './useAuthPageLinks'

export default function LoginPage() {
  return (
    <BrowserOnly fallback={<AuthLoadingScreen />}>
      <Login />
    </BrowserOnly>
  )
}

function Login() {
  const locale = useLocale()
  const { nextPath, siblingHref } = useAuthPageLinks('register')
  return (
    <AuthPageChrome exit={`/${locale}`} legal={<LoginLegalFooter locale={locale} />}>
      <AuthLoginForm
        locale={locale}
        variant="page"
        nextPath={nextPath}
        registerHref={siblingHref}
      />
    </AuthPageChrome>
  )
}
