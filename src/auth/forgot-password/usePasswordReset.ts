/*
 * Runs the three requests of a password reset and reports their outcome as toasts. Step 1 asks for
 * a code and checks it, step 2 confirms the new password. The hook keeps neither address nor code:
 * the form passes them in anew each time, and setPassword sends what it is given at that moment.
 */
import { useRef, useState } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { useTexts } from '#/core/language/texts'
import { useBusy } from '#/core/requests/useBusy'
import { authApi } from '#/data/auth/authApi'
import { toast } from '#/ui/feedback'
import { EMAIL_ADDRESS_PATTERN } from '#/auth/form/emailAddress'
import { passwordFault } from '#/auth/form/passwordRule'
import { useCountdown } from '#/core/useCountdown'

const RESEND_AFTER_S = 60

interface Options {
  locale: string
  onCodeSent: () => void
  onDone: () => void
}

/** Proves an e-mail address by a code sent there, then sets the new password. */
export function usePasswordReset({ locale, onCodeSent, onDone }: Options) {
  const t = useTexts('resetPassword', locale)
  const login = useTexts('login', locale)
  const common = useTexts('components.common', locale)
  const [step, setStep] = useState<1 | 2>(1)
  const [sending, send] = useBusy()
  const [verifying, verify] = useBusy()
  const [submitting, submit] = useBusy()
  // A ref, since nothing drawn depends on it. It turns true after the first accepted request and
  // stays so, which lets somebody who went back check a code without asking for a new one.
  const codeRequested = useRef(false)
  const [secondsLeft, startCountdown] = useCountdown()

  /** A refusal is shown in the server's words. */
  const follow =
    <T>(call: () => Promise<ApiResponse<T>>, done: (data: T | null) => void) =>
    async () => {
      // The done callback runs inside the try as well, so an exception thrown there also ends as
      // the general failure toast.
      try {
        const answer = await call()
        if (answer.success) done(answer.data)
        else toast.error(answer.error?.message || common('operationFailed'))
      } catch {
        toast.error(common('operationFailed'))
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
    sending,
    verifying,
    submitting,
    secondsLeft,
    back: () => setStep(1),

    async requestCode(typedEmail: string) {
      const email = validEmail(typedEmail)
      if (!email) return
      const request = () => authApi.requestPasswordReset({ email })
      await send(
        follow(request, () => {
          codeRequested.current = true
          // Starts only after an accepted request, so a refused one can be repeated at once.
          startCountdown(RESEND_AFTER_S)
          toast.success(login('verificationEmailSent'))
          onCodeSent()
        }),
      )
    },

    async checkCode(typedEmail: string, code: string) {
      const email = validEmail(typedEmail)
      if (!email) return
      const token = code.trim()
      if (!codeRequested.current) return toast.warning(t('getCodeFirst'))
      if (!token) return toast.warning(t('enterCode'))
      const request = () => authApi.verifyPasswordReset({ email, token })
      await verify(
        follow(request, (data) => {
          // A successful answer is not enough: unless valid is exactly true, the step stays at 1.
          if (data?.valid === true) setStep(2)
          else toast.error(t('codeInvalid'))
        }),
      )
    },

    async setPassword(typedEmail: string, code: string, newPassword: string, repeated: string) {
      // 'abcdef1' is too short with 7 characters, 'abcdefgh' lacks a digit, 'abcdefg1' passes. The
      // fault is itself the key of the text to show.
      const fault = passwordFault(newPassword)
      if (fault) return toast.error(login(fault))
      if (repeated !== newPassword) return toast.error(common('passwordMismatch'))
      const request = { email: typedEmail.trim(), token: code.trim(), newPassword }
      await submit(follow(() => authApi.confirmPasswordReset(request), onDone))
    },
  }
}
