import type { GroupChat } from '#/data/group-chat/groupChatTypes'

interface Props {
  locale: string
  embedded?: boolean
  formId?: string
  onSubmittingChange?: (submitting: boolean) => void
  onCancel: () => void
  onCreated: (group: GroupChat) => void
  onBindEmailRequired: () => void
}
export function GroupChatCreateForm(_: Props) {
  return null
}
