/*
 * Keeps the state of a dialog that moves through 'bind', 'code' and 'reward'. Sending a code binds
 * the typed address and opens the second step; an accepted code marks the user in the shared store
 * as verified and opens the third. Both requests run inside a busy pair handed in by the caller,
 * and both drop their answer when the signed-in user has changed meanwhile.
 */
import { useState } from 'react'
import type { useBusy } from '#/core/requests/useBusy'
import { sameUser } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { authApi } from '#/data/auth/authApi'
import { isUserEmailVerified } from '#/data/auth/isUserEmailVerified'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { toast } from '#/ui/feedback'
import { EMAIL_ADDRESS_PATTERN } from '#/auth/form/emailAddress'
import { useCountdown } from '#/core/useCountdown'
import {
  failureText,
  isEmailVerificationOk,
  pickEmailVerificationMessage,
} from './emailVerificationAnswer'
import type { EmailVerificationStep } from './EmailVerificationStepper'

const RESEND_AFTER_SECONDS = 60

type Busy = ReturnType<typeof useBusy>

/** One opening of the dialog, from the address to the reward. */
export function useEmailVerificationSteps([sending, send]: Busy, [verifying, verify]: Busy) {
  const user = useUserStore((session) => session.user)
  // Read once at the first render. It stays false after verifyCode succeeds, which lets the dialog
  // tell a fresh verification from one done before.
  const [alreadyVerified] = useState(() => isUserEmailVerified(user))
  const [step, setStep] = useState<EmailVerificationStep>(alreadyVerified ? 'reward' : 'bind')
  const [email, setEmail] = useState(user?.email ?? '')
  const [code, setCode] = useState('')
  const [countdown, startCountdown] = useCountdown()

  async function sendCode() {
    const address = email.trim()
    if (!EMAIL_ADDRESS_PATTERN.test(address)) return toast.error('请输入正确的邮箱地址')
    await send(async () => {
      // Made before the request and asked after it: an answer for an earlier user must not write
      // into the store of the next one.
      const isSameUser = sameUser()
      const answer = await authApi.bindEmail({ email: address })
      if (!isSameUser()) return
      if (!isEmailVerificationOk(answer)) return toast.error(failureText(answer, '验证码发送失败'))
      useUserStore.getState().updateUser({ email: address })
      setStep('code')
      startCountdown(RESEND_AFTER_SECONDS)
      toast.success(pickEmailVerificationMessage(answer) || '验证码已发送，请查收邮箱')
    })
  }

  async function verifyCode() {
    if (code.length !== 6) return toast.error('请输入6位数字验证码')
    await verify(async () => {
      const isSameUser = sameUser()
      const answer = await authApi.verifyEmail({ token: code })
      if (!isSameUser()) return
      // Only an explicit false refuses here; a successful answer that leaves verified out counts
      // as verified.
      if (!isEmailVerificationOk(answer) || answer.data?.verified === false)
        return toast.error(failureText(answer, '验证码错误或已过期'))
      const address = answer.data?.email || email.trim()
      useUserStore.getState().updateUser({
        email: address,
        emailVerified: true,
        emailVerifiedAt: new Date().toISOString(),
      })
      setEmail(address)
      setStep('reward')
      // They are on the account now, also for those who close the dialog without taking them.
      void refreshCreditsBalanceFromApi(true)
    })
  }

  return {
    step,
    alreadyVerified,
    email,
    setEmail,
    code,
    /** Whatever is typed or pasted, the code is up to six digits. */
    setCode: (text: string) => setCode(text.replace(/[^0-9]/g, '').slice(0, 6)),
    countdown,
    sending,
    sendCode,
    verifying,
    verifyCode,
    // The typed address stays for editing, while the old code goes and the countdown drops to 0,
    // so the wait for the earlier address does not carry over.
    changeEmail() {
      setStep('bind')
      setCode('')
      startCountdown(0)
    },
  }
}
