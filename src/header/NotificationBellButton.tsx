/*
 * Draws the bell with the unread count and leads to the notifications unless the caller gives
 * another action. The polling hook is called for its effect alone, and the count is read by a hook
 * of its own. The badge appears above zero: it shows 99 as it is and 100 as 99+, while its label
 * keeps the exact number.
 */
import { Bell } from 'lucide-react'
import { useId } from 'react'
import { useNavigate } from 'react-router'
import { localePath } from '#/core/language/locale'
import { useTexts } from '#/core/language/texts'
import { useCombinedNotificationUnreadCount } from '#/data/notifications/useCombinedNotificationUnreadCount'
import { useNotificationPolling } from '#/data/notifications/useNotificationPolling'
import { HeaderIconButton } from './HeaderIconButton'
import styles from './NotificationBellButton.module.css'

interface Props {
  locale: string
  className?: string
  /** Opens the notifications unless given. */
  onClick?: () => void
  /** Of the icon, in pixels. */
  size?: number
}

export function NotificationBellButton({ locale, className, onClick, size = 22 }: Props) {
  const t = useTexts('personal', locale)
  const navigate = useNavigate()
  useNotificationPolling()
  const unread = useCombinedNotificationUnreadCount()
  // Ties the badge to the button as its description, since `aria-label` alone gives the button's
  // name.
  const badge = useId()
  return (
    <HeaderIconButton
      className={className}
      aria-label={t('notifications')}
      aria-describedby={unread > 0 ? badge : undefined}
      onClick={onClick ?? (() => void navigate(localePath(locale, '/notifications')))}
    >
      <Bell size={size} aria-hidden />
      {unread > 0 && (
        <span id={badge} className={styles.badge} role="img" aria-label={`${unread} unread`}>
          {unread > 99 ? '99+' : unread}
        </span>
      )}
    </HeaderIconButton>
  )
}
