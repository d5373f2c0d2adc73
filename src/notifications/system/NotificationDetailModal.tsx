import { useId } from 'react'
import { useTexts } from '#/core/language/texts'
import type { NotificationItem } from '#/data/notifications/notificationApi'
import { KvButton } from '#/ui/controls/KvButton'
import { DialogCard } from '#/ui/layers/DialogCard'
import { KvModal } from '#/ui/layers/KvModal'
import { NotificationTypeIcon } from './NotificationTypeIcon'
import { relativeTime } from './relativeTime'
import styles from './NotificationDetailModal.module.css'

interface Props {
  item: NotificationItem
  onClose: () => void
}

/** A notification in full, for one that leads nowhere else. */
export function NotificationDetailModal({ item, onClose }: Props) {
  const t = useTexts('personal.notificationList')
  const personal = useTexts('personal')
  const common = useTexts('components.common')
  const messageId = useId()
  const title = item.title || personal('notifications')
  return (
    <KvModal visible maskClosable closesOnEscape onClose={onClose}>
      <DialogCard
        role="dialog"
        aria-modal
        aria-label={title}
        aria-describedby={messageId}
        className={styles.card}
      >
        <header className={styles.head}>
          <NotificationTypeIcon type={item.type} />
          <h2 className={styles.title}>{title}</h2>
        </header>
        <p id={messageId} className={styles.message}>
          {item.message}
        </p>
        <p className={styles.time}>{relativeTime(item.createdAt, t)}</p>
        <KvButton className={styles.close} onClick={onClose}>
          {common('close')}
        </KvButton>
      </DialogCard>
    </KvModal>
  )
}
