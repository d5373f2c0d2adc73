/*
 * Signs in with an account name and password. The submit function checks the input and holds the
 * busy flag; signIn sends it and, on success, fills the user store before anything else, so the
 * toast and onSignedIn come after the session is stored. A failed login leaves the store and the
 * remembered name alone.
 */
import { isUnanswered } from '#/core/http/apiResponse'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { useUserStore } from '#/core/session/useUserStore'
import { authApi } from '#/data/auth/authApi'
import { execGTagEvent } from '#/data/tracking/analyticsTag'
import { toast } from '#/ui/feedback'
import { rememberAccount } from './rememberedAccount'

interface Options {
  locale: string
  onSignedIn: () => void
  /** The server did not accept the account name and password. */
  onRefused: () => void
}

interface Entered {
  username: string
  password: string
  remember: boolean
}

export function usePasswordLogin({ locale, onSignedIn, onRefused }: Options) {
  const t = useTexts('components.common', locale)
  const login = useTexts('login', locale)
  const [submitting, run] = useBusy()

  async function signIn({ username, password, remember }: Entered) {
    const answer = await authApi.login({ username, password })
    const { user, accessToken, sessionID } = answer.data ?? {}
    // A successful answer without a user or token is treated as a failure too.
    if (!answer.success || !user || !accessToken) {
      execGTagEvent('login', { result: 'failed', error_code: answer.error?.code ?? null })
      toast.error(answer.error?.message || t('loginFailed'))
      // No answer, or one without a session, says nothing against the password.
      if (!answer.success && !isUnanswered(answer)) onRefused()
      return
    }
    useUserStore.getState().setAuth(user, accessToken, sessionID)
    // Null also forgets a name kept from an earlier login.
    rememberAccount(remember ? username : null)
    execGTagEvent('login', { result: 'success', error_code: null })
    toast.success(t('loginSuccess'))
    onSignedIn()
  }

  async function submit(entered: Entered) {
    // Trimmed before the length check, so ' ab ' counts 2 and is refused; the password is sent as
    // typed.
    const username = entered.username.trim()
    if (!username || !entered.password) return toast.warning(t('enterUsernamePassword'))
    if (username.length < 3) return toast.warning(login('usernameTooShort'))
    // The catch sits inside run, so an exception from signIn ends as a toast and not as an
    // unhandled rejection.
    await run(() => signIn({ ...entered, username }).catch(() => toast.error(t('operationFailed'))))
  }
  return { submitting, submit }
}
