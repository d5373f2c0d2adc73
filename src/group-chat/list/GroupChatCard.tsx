import type { KeyboardEvent } from 'react'
import { formatText } from '#/core/language/texts'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'
import { GroupChatAvatar } from '../GroupChatAvatar'
import type { GroupChatLabels } from '../groupChatLabels'
import { GroupChatName } from '../GroupChatName'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { KvSpin } from '#/ui/states/KvSpin'
import { formatGroupChatTime } from '../formatGroupChatTime'
import { isGroupChatFull } from './groupRows'
import styles from './GroupChatCard.module.css'

interface Props {
  group: GroupChat
  locale: string
  /** "mine" shows what was said last, "recommended" a way in. */
  variant: 'mine' | 'recommended'
  labels: Pick<
    GroupChatLabels,
    'joinGroup' | 'applied' | 'joined' | 'members' | 'membersFull' | 'officialBadge'
  >
  joining?: boolean
  selected?: boolean
  /** Only for groups that one is in. */
  onOpen?: (group: GroupChat) => void
  onJoin?: (group: GroupChat) => void
}

/** A group in a list. */
export function GroupChatCard({ group, variant, selected = false, onOpen, ...props }: Props) {
  const { labels } = props
  const isMine = variant === 'mine'
  const open = onOpen && (isMine || group.joinStatus === 'joined') ? () => onOpen(group) : undefined
  const button = open && {
    role: 'button',
    tabIndex: 0,
    'aria-current': selected || undefined,
    onClick: open,
    onKeyDown: (event: KeyboardEvent) => {
      if (event.target !== event.currentTarget || !['Enter', ' '].includes(event.key)) return
      event.preventDefault()
      open()
    },
  }
  const members = formatText(labels.members, { count: Math.max(0, group.memberCount ?? 0) })
  return (
    <article
      {...button}
      className={`${styles.card} ${styles[variant]} ${group.isOfficial ? styles.official : ''} ${selected ? styles.selected : ''}`}
    >
      <GroupChatAvatar name={group.name} avatarUrl={group.avatarUrl} size={44} />
      <div className={styles.words}>
        <GroupChatName
          as="h3"
          name={group.name}
          isOfficial={group.isOfficial}
          officialLabel={labels.officialBadge}
          suffix={!isMine && <span className={styles.members}>{members}</span>}
        />
        <p className={styles.line}>{(isMine && group.lastMessage) || group.description}</p>
        {isMine && (
          <time className={styles.time} dateTime={group.lastMessageAt || undefined}>
            {formatGroupChatTime(group.lastMessageAt, props.locale)}
          </time>
        )}
      </div>
      {isMine ? <UnreadBadge count={group.unreadCount} /> : <JoinButton group={group} {...props} />}
    </article>
  )
}

const UnreadBadge = ({ count = 0 }) =>
  count > 0 && <span className={styles.unread}>{count > 99 ? '99+' : count}</span>

function JoinButton({
  group,
  labels,
  joining = false,
  onJoin,
}: Pick<Props, 'group' | 'labels' | 'joining' | 'onJoin'>) {
  const { joinStatus = 'none' } = group
  const isFull = isGroupChatFull(group)
  const text = {
    joined: labels.joined,
    pending: labels.applied,
    none: isFull ? labels.membersFull : labels.joinGroup,
  }[joinStatus]
  return (
    <SteadyButton
      className={styles.join}
      aria-busy={joining}
      resting={joining || joinStatus !== 'none' || isFull}
      onClick={(event) => {
        event.stopPropagation()
        onJoin?.(group)
      }}
    >
      {joining && <KvSpin size={12} />}
      {text}
    </SteadyButton>
  )
}
