import { Check, Trash2 } from 'lucide-react'
import { useTexts } from '#/core/language/texts'
import type { NotificationItem } from '#/data/notifications/notificationApi'
import { DropdownMenu } from '#/ui/layers/DropdownMenu'
import { relativeTime } from './relativeTime'
import styles from './NotificationRow.module.css'

interface Props {
  item: NotificationItem
  /** The name of its category. */
  kind: string
  onOpen: () => void
  onRead: () => void
  onDelete: () => void
}

export function NotificationRow({ item, kind, onOpen, onRead, onDelete }: Props) {
  const t = useTexts('personal.notificationList')
  const personal = useTexts('personal')
  const entries = [
    {
      key: 'read',
      label: (
        <>
          <Check size={16} aria-hidden /> {t('markRead')}
        </>
      ),
      onSelect: onRead,
    },
    {
      key: 'delete',
      danger: true,
      label: (
        <>
          <Trash2 size={16} aria-hidden /> {t('delete')}
        </>
      ),
      onSelect: onDelete,
    },
  ]
  return (
    <div className={styles.row}>
      <div className={styles.head}>
        <button type="button" className={styles.title} onClick={onOpen}>
          {item.title || personal('notifications')}
        </button>
        {kind && <span className={styles.kind}>{kind}</span>}
        {!item.isRead && (
          <span
            role="img"
            aria-label={t('unreadCount', { count: '' }).trim()}
            className={styles.unread}
          />
        )}
      </div>
      <p className={styles.message}>{item.message}</p>
      <div className={styles.foot}>
        {relativeTime(item.createdAt, t)}
        <DropdownMenu
          label="more"
          className={styles.more}
          entries={item.isRead ? entries.slice(1) : entries}
        >
          · · ·
        </DropdownMenu>
      </div>
    </div>
  )
}
