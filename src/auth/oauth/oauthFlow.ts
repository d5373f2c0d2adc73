import { settings } from '#/core/settings'
import { resolveRegisterUtmAttribution } from '#/data/attribution/resolveRegisterUtmAttribution'
import { authApi, type OAuthProvider } from '#/data/auth/authApi'

/** What every way of signing in with a social account is started with. */
export interface OAuthFlowStart {
  provider: OAuthProvider
  locale: string
  /** The page to show after signing in. */
  nextPath: string
}

export interface OAuthFlowResult {
  /** A token came, or the tab is leaving for the provider. */
  ok: boolean
  token?: string
  /** Nothing shows that the token comes from the window which this tab has opened. */
  isDoubtful?: boolean
  errorMessage?: string
  /** Given up by the person: nothing is shown. */
  cancelled?: boolean
}

function isWebAddress(value: string) {
  try {
    return /^https?:$/.test(new URL(value, window.location.href).protocol)
  } catch {
    return false
  }
}

/** The provider's sign-in page, or why there is none. */
export async function askProviderPage(
  provider: OAuthProvider,
  callback: string,
): Promise<{ url?: string; errorMessage?: string }> {
  const answer = await authApi.getOAuthAuthURL({
    provider,
    callback,
    affiliateCode: window.location.hostname,
    source: settings.appSource,
    ...(await resolveRegisterUtmAttribution()),
  })
  if (!answer.success) return { errorMessage: answer.error?.message }
  const url = answer.data?.url
  return url && isWebAddress(url) ? { url } : { errorMessage: 'OAuth URL is empty' }
}
