import { useState } from 'react'
import { useLocale } from '#/core/language/locale'
import { useActivityFlags } from '#/data/activities/activityFlags'
import { buildPersonalHomeQuickActions, type PersonalQuickAction } from './quickActions'
import styles from './PersonalQuickActions.module.css'

interface Props {
  /** Notifications and messages that nobody has looked at. */
  unread?: number
  onOpen: (action: PersonalQuickAction) => void
}

/** The ways from the personal page to what belongs to a person. */
export function PersonalQuickActions({ unread = 0, onOpen }: Props) {
  const locale = useLocale()
  const { invitationEnabled, isKnown } = useActivityFlags()
  // A place that was there for invitations stays, free if need be: nothing moves under a finger.
  const [hasPlace] = useState(invitationEnabled || !isKnown)
  const actions = buildPersonalHomeQuickActions(locale).filter(
    ({ key }) => key !== 'share' || invitationEnabled || hasPlace,
  )
  return (
    <nav className={`${styles.actions} ${actions.length === 5 ? styles.five : ''}`}>
      {actions.map((action) =>
        action.key === 'share' && !invitationEnabled ? (
          <span key={action.key} />
        ) : (
          <button
            key={action.key}
            type="button"
            className={styles.action}
            onClick={() => onOpen(action)}
          >
            <span className={styles.icon}>
              <img src={action.iconSrc} alt="" width={24} height={24} />
              {action.key === 'notifications' && unread > 0 && (
                <span role="img" aria-label={`${unread} unread`} className={styles.badge}>
                  {unread > 99 ? '99+' : unread}
                </span>
              )}
            </span>
            <span className={styles.label}>{action.label}</span>
          </button>
        ),
      )}
    </nav>
  )
}
