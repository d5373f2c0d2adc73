import type { ReactNode } from 'react'
import { GroupChatAvatar } from '../GroupChatAvatar'
import { KvButton } from '#/ui/controls/KvButton'
import styles from './PersonRow.module.css'

interface Action {
  label: string
  /** What the owner most likely wants. */
  isPrimary?: boolean
  /** Left out where there is nothing to do any more. */
  onClick?: () => void
}

interface Props {
  person: { name: string; avatarUrl: string | null }
  /** What the person is in the group. */
  badge?: string | false
  /** Stands under the name. */
  line: string
  onAvatarClick?: () => void
  actions?: (Action | false)[]
  /** An action is under way: none can be pressed. */
  busy?: boolean
  /** Stands before the picture. */
  children?: ReactNode
}

/** Somebody in a list of people. */
export function PersonRow({ person, badge, line, onAvatarClick, actions = [], ...props }: Props) {
  return (
    <div className={styles.row}>
      {props.children}
      <GroupChatAvatar {...person} size={41} onClick={onAvatarClick} />
      <div className={styles.words}>
        <p className={styles.first}>
          <strong className={styles.name}>{person.name}</strong>
          {badge && <span className={styles.badge}>{badge}</span>}
        </p>
        <p className={styles.line}>{line}</p>
      </div>
      {actions.map(
        (action) =>
          action && (
            <KvButton
              key={action.label}
              look={action.isPrimary ? 'primary' : 'quiet'}
              small
              disabled={props.busy || !action.onClick}
              onClick={action.onClick}
            >
              {action.label}
            </KvButton>
          ),
      )}
    </div>
  )
}
