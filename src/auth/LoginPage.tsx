/*
 * Renders the sign-in page inside BrowserOnly, with the loading screen as its fallback. The links
 * hook gives the form both the path to go on to after signing in and the address of the
 * registration page, while the chrome's exit leads to the locale's root.
 */
import { useLocale } from '#/core/language/locale'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { AuthLoadingScreen } from './screen/AuthLoadingScreen'
import { AuthLoginForm } from './login/AuthLoginForm'
import { AuthPageChrome } from './screen/AuthPageChrome'
import { LoginLegalFooter } from './screen/AuthLegalFooter'
import { useAuthPageLinks } from './screen/useAuthPageLinks'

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
