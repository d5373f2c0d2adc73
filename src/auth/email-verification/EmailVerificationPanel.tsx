/*
 * Shows the step of the verification that the steps hook is in: entering an address, entering the
 * mailed code, or taking the reward. The hook holds the texts, the countdown and the calls, and
 * this panel maps them to fields and buttons. The modal mounts a new panel for each opening but
 * owns the busy guards it passes in. Focus and the closing after a claim are handled here.
 */
import { useEffect, useId, useRef } from 'react'
import { useBusy } from '#/core/requests/useBusy'
import { useVerificationAward } from '#/data/auth/useVerificationAward'
import { refreshCreditsBalanceFromApi } from '#/data/credits/refreshCreditsBalance'
import { KvButton } from '#/ui/controls/KvButton'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import {
  EmailVerificationCodeSentBanner,
  EmailVerificationRewardBanner,
} from './EmailVerificationBanner'
import { EmailVerificationField } from './EmailVerificationField'
import { EMAIL_VERIFICATION_STEPS, EmailVerificationStepper } from './EmailVerificationStepper'
import { useEmailVerificationSteps } from './useEmailVerificationSteps'
import styles from './EmailVerificationPanel.module.css'

interface Props {
  open: boolean
  /**
   * Owned by the modal and handed straight on to the steps hook, so remounting this panel does not
   * reset them.
   */
  sending: ReturnType<typeof useBusy>
  verifying: ReturnType<typeof useBusy>
  onClose: () => void
  onVerified?: (email: string) => void
}

export function EmailVerificationPanel({ open, onClose, onVerified, ...busy }: Props) {
  const flow = useEmailVerificationSteps(busy.sending, busy.verifying)
  const { amount } = useVerificationAward(open)
  const titleId = useId()
  const panel = useRef<HTMLDivElement>(null)
  // The field shows the text as typed; the banner and onVerified get it trimmed.
  const email = flow.email.trim()

  // The keyboard starts each step here, unless the step has put it into its field.
  useEffect(() => {
    if (!open) return
    // Waits a frame so that a field with autoFocus has taken the focus first. A step change
    // removes the button that was pressed, and the focus with it, so the panel takes it unless
    // something inside already has it.
    const frame = requestAnimationFrame(() => {
      const dialog = panel.current
      if (!dialog?.contains(document.activeElement)) dialog?.focus({ preventScroll: true })
    })
    // A quick change of step or a closing drops the pending frame, so an outdated one cannot pull
    // the focus back.
    return () => cancelAnimationFrame(frame)
  }, [open, flow.step])

  // This guard belongs to one opening, unlike the two passed in. Its busy flag is left unread, so
  // the reward button looks the same while a claim runs.
  const [, claim] = useBusy()
  // The claim continues after a wait, when the value of open it was created with may be outdated;
  // the ref tells the present state.
  const isOpen = useRef(open)
  useEffect(() => {
    isOpen.current = open
    // Also runs on unmounting. When the modal is closed and opened again, the old panel's claim
    // finds false here and cannot close the new opening.
    return () => {
      isOpen.current = false
    }
  }, [open])
  const claimReward = () =>
    claim(async () => {
      // The balance is refreshed before the modal closes, so the owner is told after the new
      // figure has been asked for.
      await refreshCreditsBalanceFromApi(true)
      if (!isOpen.current) return
      // The owner hears of the address before the closing. With no address the report is skipped,
      // but the modal still closes.
      if (email) onVerified?.(email)
      onClose()
    })

  // The position in the list picks both the title and the stepper's progress: 'code' is at 1 and
  // gives '查收邮件'. Each step the hook can be in needs an entry there, since -1 would leave no label
  // to read.
  const activeIndex = EMAIL_VERIFICATION_STEPS.findIndex(({ key }) => key === flow.step)
  return (
    <div
      ref={panel}
      role="dialog"
      aria-modal
      aria-labelledby={titleId}
      lang="zh-Hans"
      tabIndex={-1}
      className={styles.panel}
    >
      <button type="button" className={styles.close} aria-label="关闭" onClick={onClose}>
        <img src="/images/email-verify-close.svg" alt="" width={11} height={11} />
      </button>
      <h2 id={titleId} className={styles.title}>
        {EMAIL_VERIFICATION_STEPS[activeIndex]!.label}
      </h2>
      <EmailVerificationStepper activeIndex={activeIndex} />
      {flow.step === 'code' ? (
        <EmailVerificationCodeSentBanner email={email} />
      ) : (
        <EmailVerificationRewardBanner amount={amount} />
      )}

      {flow.step === 'bind' && (
        <>
          <EmailVerificationField
            icon="/images/email-verify-mail-icon.svg"
            iconSize={[16, 13]}
            placeholder="请输入您的邮箱地址"
            value={flow.email}
            onChange={flow.setEmail}
            inputMode="email"
            autoComplete="email"
            autoCapitalize="none"
            spellCheck={false}
          />
          <div className={styles.buttons}>
            <KvButton onClick={onClose}>下次再说</KvButton>
            <KvButton look="primary" disabled={flow.sending} onClick={flow.sendCode}>
              {flow.sending ? '发送中...' : '立即验证'}
            </KvButton>
          </div>
        </>
      )}

      {flow.step === 'code' && (
        <>
          <EmailVerificationField
            icon="/images/email-verify-code-icon.svg"
            iconSize={[16, 18]}
            placeholder="请输入验证码"
            value={flow.code}
            onChange={flow.setCode}
            inputMode="numeric"
            autoFocus
            autoComplete="one-time-code"
          >
            <SteadyButton
              className={styles.resend}
              resting={flow.sending || flow.countdown > 0}
              onClick={flow.sendCode}
            >
              {flow.countdown > 0
                ? `${flow.countdown}s 后重新获取`
                : flow.sending
                  ? '发送中'
                  : '重新获取'}
            </SteadyButton>
          </EmailVerificationField>
          <div className={styles.buttons}>
            <KvButton onClick={flow.changeEmail}>重新输入邮箱</KvButton>
            <KvButton look="primary" disabled={flow.verifying} onClick={flow.verifyCode}>
              {flow.verifying ? '验证中...' : '完成验证'}
            </KvButton>
          </div>
        </>
      )}

      {flow.step === 'reward' && (
        <>
          <p className={styles.reward}>
            恭喜你，绑定成功 获得 <strong>{amount || '-'}金币</strong> 奖励
          </p>
          <KvButton look="primary" disabled={flow.alreadyVerified} onClick={claimReward}>
            {flow.alreadyVerified ? '已领取' : '领取奖励'}
          </KvButton>
        </>
      )}

      <p className={styles.note}>也可在个人中心-设置-邮箱 中再次绑定</p>
    </div>
  )
}
