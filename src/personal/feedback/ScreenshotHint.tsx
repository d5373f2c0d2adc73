import { KvButton } from '#/ui/controls/KvButton'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import styles from './ScreenshotHint.module.css'

interface Props {
  visible: boolean
  isSubmitting: boolean
  isUploading: boolean
  onSubmit: () => void
  onChoose: () => void
  onClose: () => void
}

export default function ScreenshotHint(props: Props) {
  const { visible, isSubmitting, isUploading, onSubmit, onChoose, onClose } = props
  return (
    <KvModal visible={visible} maskClosable closesOnEscape onClose={onClose}>
      <DialogCard
        title="建议添加截图"
        lang="zh-Hans"
        className={styles.card}
        onClose={onClose}
        buttons={
          <>
            <KvButton disabled={isSubmitting} onClick={onSubmit}>
              {isSubmitting ? '提交中...' : '继续提交'}
            </KvButton>
            <KvButton look="primary" disabled={isSubmitting || isUploading} onClick={onChoose}>
              添加截图
            </KvButton>
          </>
        }
      >
        <p className={styles.text}>建议添加截图，以便工作人员更快理解并处理您的问题。</p>
      </DialogCard>
    </KvModal>
  )
}
