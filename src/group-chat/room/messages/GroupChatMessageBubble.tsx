import { CircleAlert } from 'lucide-react'
import { memo, useEffect, useState } from 'react'
import type { GroupChatMessage } from '#/data/group-chat/groupChatTypes'
import { GroupChatAvatar } from '#/group-chat/GroupChatAvatar'
import { formatGroupChatTime } from '#/group-chat/formatGroupChatTime'
import { KvSpin } from '#/ui/states/KvSpin'
import styles from './GroupChatMessageBubble.module.css'

interface Props {
  message: GroupChatMessage
  locale: string
  /** Of the signed-in user, whose own page is not opened from here. */
  ownId: string
  onRetryFailed?: (message: GroupChatMessage) => void
  onOpenProfile: (userId: string) => void
}

/** What somebody wrote, always as plain text. Drawn again only when something about it changes. */
export const GroupChatMessageBubble = memo(function GroupChatMessageBubble(props: Props) {
  const { message, locale, ownId, onRetryFailed, onOpenProfile } = props
  const { id, content, createdAt, isMine, sender, sendStatus } = message
  const name = sender?.name || (isMine ? '我' : 'M')
  const canOpen = !isMine && Boolean(sender?.id) && sender?.id !== ownId
  return (
    <div className={`${styles.message} ${isMine ? styles.own : ''}`} data-message-id={id}>
      <GroupChatAvatar
        name={name}
        avatarUrl={sender?.avatarUrl ?? undefined}
        onClick={canOpen ? () => onOpenProfile(sender!.id) : undefined}
      />
      <div className={styles.said}>
        <p className={styles.name}>{name}</p>
        <div className={styles.bubble}>
          <p className={styles.content} dir="auto">
            {content}
          </p>
          <time className={styles.time} dateTime={createdAt}>
            {formatGroupChatTime(createdAt, locale)}
          </time>
        </div>
      </div>
      <div className={styles.side}>
        {isMine && sendStatus === 'failed' && onRetryFailed && (
          <button
            type="button"
            className={styles.resend}
            aria-label="resend"
            onClick={() => onRetryFailed(message)}
          >
            <CircleAlert size={16} aria-hidden />
          </button>
        )}
        {isMine && sendStatus === 'pending' && <SendingIndicator since={createdAt} />}
      </div>
    </div>
  )
})

const SLOW_MS = 2000

/** Most messages are sent before anybody would wonder. */
function SendingIndicator({ since }: { since: string }) {
  const [isSlow, setSlow] = useState(false)
  useEffect(() => {
    const waited = Date.now() - (Date.parse(since) || Date.now())
    const timer = setTimeout(() => setSlow(true), Math.max(0, SLOW_MS - waited))
    return () => clearTimeout(timer)
  }, [since])
  return (
    isSlow && (
      <span role="status" aria-label="sending">
        <KvSpin size={14} />
      </span>
    )
  )
}
