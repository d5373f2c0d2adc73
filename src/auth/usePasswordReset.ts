import { useRef, useState } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { useTexts } from '#/core/texts'
import { authApi } from '#/data/auth/authApi'
import { toast } from '#/ui/feedback'
import { EMAIL_ADDRESS_PATTERN } from './emailAddress'
import { passwordFault } from './passwordRule'
import { useCountdown } from './useCountdown'

const RESEND_AFTER_S = 60

type Call = 'sending' | 'verifying' | 'submitting'

/** Proves an e-mail address by a code sent there, then sets the new password. */
export function usePasswordReset(locale: string, onDone: () => void) {
  const t = useTexts('resetPassword', locale)
  const login = useTexts('login', locale)
  const common = useTexts('components.common', locale)
  const [step, setStep] = useState<1 | 2>(1)
  const [busy, setBusy] = useState<Call | null>(null)
  const running = useRef(false)
  const codeRequested = useRef(false)
  const [secondsLeft, startCountdown] = useCountdown()

  /** One call at a time; a refusal is shown in the server's words. */
  async function run<T>(
    name: Call,
    call: () => Promise<ApiResponse<T>>,
    done: (data: T | null) => void,
  ) {
    if (running.current) return
    running.current = true
    setBusy(name)
    try {
      const answer = await call()
      if (answer.success) done(answer.data)
      else toast.error(answer.error?.message || common('operationFailed'))
    } catch {
      toast.error(common('operationFailed'))
    } finally {
      running.current = false
      setBusy(null)
    }
  }

  function validEmail(typed: string) {
    const email = typed.trim()
    if (EMAIL_ADDRESS_PATTERN.test(email)) return email
    toast.warning(login('enterValidEmail'))
    return null
  }

  return {
    step,
    busy,
    secondsLeft,
    back: () => setStep(1),

    requestCode(typedEmail: string) {
      const email = validEmail(typedEmail)
      if (!email || secondsLeft > 0) return
      void run(
        'sending',
        () => authApi.requestPasswordReset({ email }),
        () => {
          codeRequested.current = true
          startCountdown(RESEND_AFTER_S)
          toast.success(login('verificationEmailSent'))
        },
      )
    },

    checkCode(typedEmail: string, code: string) {
      const email = validEmail(typedEmail)
      if (!email) return
      const token = code.trim()
      if (!codeRequested.current) return toast.warning(t('getCodeFirst'))
      if (!token) return toast.warning(t('enterCode'))
      void run(
        'verifying',
        () => authApi.verifyPasswordReset({ email, token }),
        (data) => {
          if (data?.valid === true) setStep(2)
          else toast.error(t('codeInvalid'))
        },
      )
    },

    setPassword(typedEmail: string, code: string, newPassword: string, repeated: string) {
      const fault = passwordFault(newPassword)
      if (fault) {
        return toast.error(login(fault === 'short' ? 'passwordTooShort' : 'passwordNeedMix'))
      }
      if (repeated !== newPassword) return toast.error(common('passwordMismatch'))
      const request = { email: typedEmail.trim(), token: code.trim(), newPassword }
      void run('submitting', () => authApi.confirmPasswordReset(request), onDone)
    },
  }
}
