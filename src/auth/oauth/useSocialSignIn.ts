/*
 * Carries a social sign-in from the click to the signed-in session. A token is fetched through the
 * phone app's flow or the popup, then exchanged by `signInWithToken`. Failures end in a tracking
 * event and a toast, while a cancellation at either step ends silently.
 */
import { CANCELLED } from '#/core/http/apiResponse'
import { isNativeShell } from '#/core/native/shell'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import type { OAuthProvider } from '#/data/auth/authApi'
import { signInWithToken } from '#/data/auth/signInWithToken'
import { execGTagEvent } from '#/data/tracking/analyticsTag'
import { toast } from '#/ui/feedback'
import { askForAccount } from './askForAccount'
import { startNativeOAuthLogin } from './startNativeOAuthLogin'
import { startOAuthPopupLogin } from './startOAuthPopupLogin'

export interface SocialSignInOptions {
  locale: string
  /** The page to show after signing in. */
  nextPath: string
  onSignedIn: () => void
}

/** What the social buttons do; one sign-in at a time. */
export function useSocialSignIn({ locale, nextPath, onSignedIn }: SocialSignInOptions) {
  const t = useTexts('components.common', locale)
  const [busy, run] = useBusy()

  // `code` is null when the failure brings no error code, as when the provider's step gives no
  // token.
  const fail = (code: number | null, text?: string) => {
    execGTagEvent('login', { result: 'failed', error_code: code })
    toast.error(text || t('loginFailed'))
  }

  async function signIn(provider: OAuthProvider) {
    // Nothing may be awaited before: a browser opens the window only within the click.
    const start = isNativeShell() ? startNativeOAuthLogin : startOAuthPopupLogin
    const result = await start({ provider, locale, nextPath })
    // Has to come before the check of `ok`: a cancelled result has `ok: false` too and would be
    // reported as a failure.
    if (result.cancelled) return
    if (!result.ok || !result.token) return fail(null, result.errorMessage)
    // Only a doubtful token brings the question about the account; otherwise `agree` stays
    // undefined.
    const agree = result.isDoubtful ? askForAccount(locale) : undefined
    const answer = await signInWithToken(result.token, { agree })
    if (answer.error?.code === CANCELLED) return
    if (!answer.success) return fail(answer.error?.code ?? null, answer.error?.message)
    execGTagEvent('login', { result: 'success', error_code: null })
    toast.success(t('loginSuccess'))
    onSignedIn()
  }
  return {
    busy,
    // Whatever is thrown on the way ends here in a general toast, without a `login` event, so the
    // click handler can drop the promise.
    signIn: (provider: OAuthProvider) =>
      run(() => signIn(provider).catch(() => toast.error(t('operationFailed')))),
  }
}
