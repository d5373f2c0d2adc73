import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { useUserStore } from '#/core/session/useUserStore'
import { resolveRegisterUtmAttribution } from '#/data/attribution/resolveRegisterUtmAttribution'
import type { UtmValues } from '#/data/attribution/utmAttribution'
import { authApi, type Credentials } from '#/data/auth/authApi'
import { execGTagEvent } from '#/data/tracking/analyticsTag'
import { toast } from '#/ui/feedback'
import { passwordFault } from '#/auth/form/passwordRule'

interface Options {
  locale: string
  inviteCode: string
  utm: UtmValues
  checkUsername: (username: string) => Promise<{ status: string; message?: string }>
  onSignedIn: () => void
  /** The account is there, but signing in with it failed. */
  onRegisteredOnly: (credentials: Credentials) => void
}

/** Creates the account and signs in with it at once. */
export function useRegistration(options: Options) {
  const { locale } = options
  const t = useTexts('components.common', locale)
  const login = useTexts('login', locale)
  const [submitting, run] = useBusy()

  async function register(credentials: Credentials) {
    const { status, message } = await options.checkUsername(credentials.username)
    if (status !== 'available') return void toast.error(message || t('registerFailed'))

    const inviteCode = options.inviteCode.trim()
    const answer = await authApi.register({
      ...credentials,
      preferredLanguage: locale,
      ...(inviteCode && { inviteCode }),
      ...(await resolveRegisterUtmAttribution(options.utm)),
    })
    if (!answer.success) {
      execGTagEvent('register', { result: 'fail', error_code: answer.error?.code })
      return void toast.error(answer.error?.message || t('registerFailed'))
    }
    execGTagEvent('register', { result: 'success', error_code: null })

    const { success, data, error } = await authApi.login(credentials)
    if (!success || !data?.user || !data.accessToken) {
      execGTagEvent('login', { result: 'failed', error_code: error?.code })
      toast.error(error?.message || t('loginFailed'))
      return options.onRegisteredOnly(credentials)
    }
    execGTagEvent('login', { result: 'success', error_code: null })
    useUserStore.getState().setAuth(data.user, data.accessToken, data.sessionID)
    toast.success(t('loginSuccess'))
    options.onSignedIn()
  }

  async function submit(typed: Credentials) {
    const credentials = { username: typed.username.trim(), password: typed.password }
    if (credentials.username.length < 3) return toast.warning(login('usernameTooShort'))
    if (!typed.password) return toast.warning(t('enterUsernamePassword'))
    const fault = passwordFault(typed.password)
    if (fault) return toast.error(login(fault))
    await run(() => register(credentials).catch(() => toast.error(t('operationFailed'))))
  }
  return { submitting, submit }
}
