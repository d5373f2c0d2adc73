import { useCombinedNotificationUnreadCount } from '#/data/notifications/useCombinedNotificationUnreadCount'
import { useNotificationPolling } from '#/data/notifications/useNotificationPolling'
import { useNavigationTransition } from '#/navigation/NavigationTransition'
import { PersonalQuickActions } from './PersonalQuickActions'

export function OwnQuickActions() {
  useNotificationPolling()
  const unread = useCombinedNotificationUnreadCount()
  const { startNav } = useNavigationTransition()
  return <PersonalQuickActions unread={unread} onOpen={({ href }) => startNav(href)} />
}
