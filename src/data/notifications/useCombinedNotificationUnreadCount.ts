import { useGroupChatSummary } from '#/data/group-chat/useGroupChatSummary'
import { useNotificationStore } from './useNotificationStore'

/** Unread notifications and group messages together. */
export function useCombinedNotificationUnreadCount(): number {
  const notifications = useNotificationStore((store) => store.unreadCount)
  const messages = useGroupChatSummary((store) => store.unreadCount)
  return notifications + messages
}
