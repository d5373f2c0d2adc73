import { useGroupChatStore } from '#/data/group-chat/useGroupChatStore'
import { useNotificationStore } from './useNotificationStore'

/** Unread notifications and group messages together. */
export function useCombinedNotificationUnreadCount(): number {
  const notifications = useNotificationStore((store) => store.unreadCount)
  const messages = useGroupChatStore((store) => store.unreadCount)
  return notifications + messages
}
