import type { Ref } from 'react'
import type { GroupChat } from '#/data/group-chat/groupChatTypes'

export interface GroupChatListPaneHandle {
  refresh: () => void
  clearUnread: (groupId: string) => void
}
interface Props {
  ref?: Ref<GroupChatListPaneHandle>
  locale: string
  isAuthenticated: boolean
  labels: Record<string, string>
  markAllReadSignal?: number
  selectedGroupId: string | null
  onOtherUnreadCountChange: (count: number) => void
  onCreateGroup: () => void
  onSearchGroup: () => void
  onOpenGroup: (group: GroupChat) => void
}
export function GroupChatListPane(_: Props) {
  return null
}
