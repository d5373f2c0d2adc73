import type { InvitationRecord } from '#/data/invitations/invitationApi'
import { formatInvitationTime, inviteeName } from './invitationTexts'
import styles from './InvitationRecords.module.css'

interface Props {
  records: InvitationRecord[]
  loading: boolean
}

export function InvitationRecords({ records, loading }: Props) {
  if (loading || !records.length) {
    return (
      <p className={styles.none} role="status">
        {loading ? '加载中...' : '暂无邀请记录'}
      </p>
    )
  }
  return (
    <ul className={styles.list}>
      {records.map((record) => (
        <li key={record.id} className={styles.row}>
          <div className={styles.who}>
            <p className={styles.name}>
              <span>{inviteeName(record)}</span>
              <small>{record.inviterAwarded ? '已获得奖励' : record.status || '等待奖励'}</small>
            </p>
            <p className={styles.time}>邀请时间：{formatInvitationTime(record.createdAt)}</p>
          </div>
          <span className={record.inviterAwarded ? styles.rewarded : styles.waiting}>
            {record.inviterAwarded ? '已奖励' : '待奖励'}
          </span>
        </li>
      ))}
    </ul>
  )
}
