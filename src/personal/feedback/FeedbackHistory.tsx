import { useState } from 'react'
import type { FeedbackRecord } from '#/data/feedback/feedbackApi'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { KvMoreStatus } from '#/ui/lists/KvMoreStatus'
import { FeedbackFacts } from './FeedbackFacts'
import styles from './FeedbackHistory.module.css'

const FeedbackDetailDialog = lazyLayer(() => import('./FeedbackDetailDialog'))

interface Props {
  records: FeedbackRecord[]
  loading: boolean
}

export function FeedbackHistory({ records, loading }: Props) {
  const [openId, setOpenId] = useState('')
  const close = () => setOpenId('')

  if (loading || !records.length) {
    return (
      <p className={styles.none} role="status">
        {loading ? '加载中...' : '暂无历史记录'}
      </p>
    )
  }
  return (
    <>
      <ul className={styles.list}>
        {records.map((record) => (
          <li key={record.id}>
            <button type="button" className={styles.card} onClick={() => setOpenId(record.id)}>
              <FeedbackFacts {...record} />
              <span className={styles.content}>{record.content || '-'}</span>
            </button>
          </li>
        ))}
      </ul>
      <KvMoreStatus noMoreText="没有更多了" />
      <WhenFirst wanted={openId !== ''} onClose={close}>
        {openId && <FeedbackDetailDialog id={openId} onClose={close} />}
      </WhenFirst>
    </>
  )
}
