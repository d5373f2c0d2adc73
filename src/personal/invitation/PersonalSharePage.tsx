import { useSignInPrompt } from '#/core/session/useSignInPrompt'
import { MobilePageHeader } from '#/header/MobilePageHeader'
import { InvitationCopyButton } from './InvitationCopyButton'
import { InvitationRecords } from './InvitationRecords'
import { INVITATION_REWARD_RULES } from './invitationTexts'
import { useInvitations } from './useInvitations'
import styles from './PersonalSharePage.module.css'

/** What there is to hand to friends, and what has come of it. */
export default function PersonalSharePage() {
  const { link, stats, records, loading } = useInvitations()
  useSignInPrompt()

  const counters = [
    ['累计邀请', stats.totalInvited],
    ['已获得奖励', stats.totalAwarded],
    ['待注册', stats.pending],
  ] as const
  return (
    <div className={styles.page} lang="zh-Hans">
      <MobilePageHeader title="分享" />
      <div className={`${styles.scroller} overflow-y-auto`}>
        <div className={styles.content}>
          <dl className={styles.counters}>
            {counters.map(([label, count]) => (
              <div key={label}>
                <dt>{label}</dt>
                <dd>{count ? count.toLocaleString() : 0}</dd>
              </div>
            ))}
          </dl>
          <div className={styles.columns}>
            <section className={styles.card}>
              <h2>我的推广工具</h2>
              <p className={styles.hint}>邀请好友，赢取金币奖励</p>
              <div className={styles.code}>
                <img src="/images/c2c-share/reward-gift.png" width={96} height={96} alt="" />
                <div>
                  <strong>{link.inviteCode || '-'}</strong>
                  <p className={styles.hint}>好友注册时输入此代码</p>
                </div>
                <InvitationCopyButton value={link.inviteCode} />
              </div>
              <div className={styles.link}>
                <span>{link.link || '-'}</span>
                <InvitationCopyButton value={link.link} />
              </div>
            </section>
            <section className={styles.card}>
              <h2>奖励规则</h2>
              <ol>
                {INVITATION_REWARD_RULES.map(({ title, description, value, unit }) => (
                  <li key={title} className={styles.rule}>
                    <div>
                      <h3>{title}</h3>
                      <p className={styles.hint}>{description}</p>
                    </div>
                    {value && (
                      <p className={styles.reward}>
                        <strong>{value}</strong>
                        {unit}
                      </p>
                    )}
                  </li>
                ))}
              </ol>
            </section>
          </div>
          <h2 className={styles.heading}>邀请记录</h2>
          <InvitationRecords records={records} loading={loading} />
        </div>
      </div>
    </div>
  )
}
