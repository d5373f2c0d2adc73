/*
 * Renders the registration page inside BrowserOnly, with the loading screen as its fallback. The
 * form gets its onward path and the link to the sign-in page from the links hook, and the campaign
 * values and invitation code from the query.
 */
import { useSearchParams } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { RegisterLegalFooter } from './screen/AuthLegalFooter'
import { AuthLoadingScreen } from './screen/AuthLoadingScreen'
import { AuthPageChrome } from './screen/AuthPageChrome'
import { AuthRegisterForm } from './register/AuthRegisterForm'
import { useAuthPageLinks } from './screen/useAuthPageLinks'

export default function RegisterPage() {
  return (
    <BrowserOnly fallback={<AuthLoadingScreen />}>
      <Register />
    </BrowserOnly>
  )
}

function Register() {
  const locale = useLocale()
  const [query] = useSearchParams()
  const { nextPath, siblingHref } = useAuthPageLinks('login')
  // A parameter that is absent gives undefined, a blank one an empty string:
  // '?inviteCode=%20AB%20' gives 'AB'.
  const given = (name: string) => query.get(name)?.trim()
  return (
    <AuthPageChrome exit={`/${locale}`} legal={<RegisterLegalFooter locale={locale} />}>
      <AuthRegisterForm
        locale={locale}
        variant="page"
        nextPath={nextPath}
        loginHref={siblingHref}
        utmSource={given('utm_source')}
        utmMedium={given('utm_medium')}
        utmCampaign={given('utm_campaign')}
        initialInviteCode={given('inviteCode')}
      />
    </AuthPageChrome>
  )
}
