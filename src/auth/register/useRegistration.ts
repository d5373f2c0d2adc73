import { failure, isInDoubt, type ApiResponse } from '#/core/http/apiResponse'
import { useTexts } from '#/core/language/texts'
import { sendOnce } from '#/core/requests/sendOnce'
import { useBusy } from '#/core/requests/useBusy'
import { useUserStore } from '#/core/session/useUserStore'
import { resolveRegisterUtmAttribution } from '#/data/attribution/resolveRegisterUtmAttribution'
import type { UtmValues } from '#/data/attribution/utmAttribution'
import { authApi, type AuthSession, type Credentials } from '#/data/auth/authApi'
import { beginSignIn } from '#/data/auth/beginSignIn'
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

  const report = ({ success, error }: ApiResponse) =>
    execGTagEvent('register', {
      result: success ? 'success' : 'fail',
      error_code: success ? null : error?.code,
    })

  /** An account whose answer was lost is found by signing in with it; its name is taken by then. */
  const create = (credentials: Credentials) =>
    sendOnce<AuthSession>({
      name: `sign-up ${credentials.username}`,
      async send() {
        const { status, message = '' } = await options.checkUsername(credentials.username)
        if (status !== 'available') return failure(409, message)

        const inviteCode = options.inviteCode.trim()
        const answer = await authApi.register({
          ...credentials,
          preferredLanguage: locale,
          ...(inviteCode && { inviteCode }),
          ...(await resolveRegisterUtmAttribution(options.utm)),
        })
        report(answer)
        return { ...answer, data: null }
      },
      async find() {
        const answer = await authApi.login(credentials)
        if (answer.success) report(answer)
        return answer.success || isInDoubt(answer) ? answer : { ...answer, success: true }
      },
    })

  async function register(credentials: Credentials) {
    const isNewest = beginSignIn()
    const created = await create(credentials)
    if (!isNewest()) return
    if (!created.success) return void toast.error(created.error?.message || t('registerFailed'))

    const { success, data, error } = created.data ? created : await authApi.login(credentials)
    if (!isNewest()) return
    if (!success || !data?.user || !data.accessToken) {
      execGTagEvent('login', { result: 'failed', error_code: error?.code })
      toast.error(error?.message || t('loginFailed'))
      return options.onRegisteredOnly(credentials)
    }
    useUserStore.getState().setAuth(data.user, data.accessToken, data.sessionID)
    execGTagEvent('login', { result: 'success', error_code: null })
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
