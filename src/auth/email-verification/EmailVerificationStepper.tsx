/*
 * Holds the ordered list of verification steps and draws it as a row of icons joined by arrows.
 * The panel looks up its current step in the same list, so titles and progress agree.
 */
import { ChevronRight } from 'lucide-react'
import { Fragment } from 'react'
import styles from './EmailVerificationStepper.module.css'

/**
 * The order is the order of progress. The const assertion keeps the keys literal, so the type
 * below is a union of them and not just string.
 */
export const EMAIL_VERIFICATION_STEPS = [
  { key: 'bind', label: '验证邮箱', icon: '/images/email-verify-step-bind.webp' },
  { key: 'code', label: '查收邮件', icon: '/images/email-verify-step-code.webp' },
  { key: 'reward', label: '领取奖励', icon: '/images/email-verify-step-reward.webp' },
] as const

export type EmailVerificationStep = (typeof EMAIL_VERIFICATION_STEPS)[number]['key']

/**
 * An arrow lights up once the step to its left is reached. At index 0 the first arrow is active,
 * while the second arrow and the later steps are not.
 */
export function EmailVerificationStepper({ activeIndex }: { activeIndex: number }) {
  return (
    <ol className={styles.steps}>
      {EMAIL_VERIFICATION_STEPS.map(({ key, label, icon }, index) => (
        <Fragment key={key}>
          {index > 0 && (
            <li className={styles.arrow} data-active={activeIndex >= index - 1} aria-hidden>
              <ChevronRight size={10} strokeWidth={3} />
            </li>
          )}
          <li
            className={styles.step}
            data-reached={activeIndex >= index}
            aria-current={activeIndex === index ? 'step' : undefined}
          >
            <img src={icon} alt="" width={50} height={50} />
            {label}
          </li>
        </Fragment>
      ))}
    </ol>
  )
}
