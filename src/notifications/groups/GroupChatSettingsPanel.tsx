import type { GroupChat } from '#/data/group-chat/groupChatTypes'

interface Props {
  groupId: string
  locale: string
  previewGroup: GroupChat
  initialTab: 'members' | 'applications'
  onBack: () => void
  onGroupMissing: () => void
  onExited: () => void
}
export function GroupChatSettingsPanel(_: Props) {
  return null
}
