/*
 * Declares the props of a group chat's room; the component accepts them and renders nothing.
 */
import type { GroupChat } from '#/data/group-chat/groupChatTypes'

interface Props {
  groupId: string
  locale: string
  previewGroup: GroupChat
  backUnreadCount: number
  onBack?: () => void
  onOpenSettings?: () => void
  onMessagesLoaded: (groupId: string) => void
  onGroupMissing: () => void
  labels: Record<string, string>
}
export function GroupChatRoom(_: Props) {
  return null
}
