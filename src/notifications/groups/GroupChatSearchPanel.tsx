import type { GroupChat } from '#/data/group-chat/groupChatTypes'

interface Props {
  locale: string
  embedded?: boolean
  onBack: () => void
  onOpenGroup: (group: GroupChat) => void
}
export function GroupChatSearchPanel(_: Props) {
  return null
}
