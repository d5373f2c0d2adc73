/*
 * Draws the two banners of the e-mail verification, one naming the reward and one the address a
 * code was sent to, in a shared titled frame.
 */
import type { ReactNode } from 'react'
import styles from './EmailVerificationBanner.module.css'

function Banner({ title, children }: { title: string; children: ReactNode }) {
  return (
    <div className={styles.banner}>
      <h3 className={styles.title}>{title}</h3>
      {children}
    </div>
  )
}

/**
 * An empty amount is shown as a dash; the text '0' is not empty and stays.
 */
export function EmailVerificationRewardBanner({ amount }: { amount: string }) {
  return (
    <Banner title="验证邮箱，即刻享受以下权益">
      <div className={styles.reward}>
        <img src="/images/coins-pile.webp" alt="" width={78} height={54} />
        <p>
          <strong className={styles.amount}>{amount || '-'}</strong>
          金币奖励
        </p>
      </div>
    </Banner>
  )
}

export function EmailVerificationCodeSentBanner({ email }: { email: string }) {
  const at = email.lastIndexOf('@')
  return (
    <Banner title="验证邮件已发送">
      <p className={styles.sent}>
        我们已向您的邮箱{' '}
        <b>
          {email.slice(0, at)}
          <wbr />
          {email.slice(at)}
        </b>
        <br />
        发送了一封验证邮件
      </p>
    </Banner>
  )
}
