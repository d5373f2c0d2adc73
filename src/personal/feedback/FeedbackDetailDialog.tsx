import { formatUrl } from '#/core/addresses/formatUrl'
import { useAnswer } from '#/core/requests/useAnswer'
import { getFeedbackDetail } from '#/data/feedback/feedbackApi'
import { showFailure } from '#/ui/feedback'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import { FeedbackFacts } from './FeedbackFacts'
import styles from './FeedbackDetailDialog.module.css'

interface Props {
  id: string
  onClose: () => void
}

/** One report as the backend has it now. */
export default function FeedbackDetailDialog({ id, onClose }: Props) {
  const { data, loading } = useAnswer(async (signal) => {
    const answer = await getFeedbackDetail(id, { signal })
    if (!answer.success && !signal.aborted) {
      showFailure(answer, '获取投诉详情失败')
      onClose()
    }
    return answer
  }, id)

  return (
    <KvModal visible maskClosable closesOnEscape onClose={onClose}>
      <DialogCard title="投诉详情" lang="zh-Hans" className={styles.card} onClose={onClose}>
        {data ? (
          <>
            <FeedbackFacts {...data} />
            <h3>反馈内容</h3>
            <p className={styles.content}>{data.content || '-'}</p>
            <h3>附件</h3>
            {data.images.length ? (
              <div className={styles.pictures}>
                {data.images.map((url, index) => (
                  <a key={url} href={formatUrl(url)} target="_blank" rel="noopener noreferrer">
                    <img src={formatUrl(url)} alt={`attachment-${index}`} />
                  </a>
                ))}
              </div>
            ) : (
              <p className={styles.none}>无附件</p>
            )}
          </>
        ) : (
          <p className={styles.none} role="status">
            {loading ? '加载中...' : '未找到投诉详情'}
          </p>
        )}
      </DialogCard>
    </KvModal>
  )
}
