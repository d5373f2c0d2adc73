import { useState } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { useBusy } from '#/core/requests/useBusy'
import type { GroupChat, ReviewMode } from '#/data/group-chat/groupChatTypes'
import type { GroupChatLabels } from '../groupChatLabels'
import { showFailure } from '#/ui/feedback'

interface GroupFields {
  name: string
  description: string
  avatarUrl: string
  reviewMode: ReviewMode
}

interface Sending {
  /** The fields as they are to be stored: without blanks around them, and no picture in place of an empty one. */
  send: (
    fields: Omit<GroupFields, 'avatarUrl'> & { avatarUrl?: string },
  ) => Promise<ApiResponse<GroupChat>>
  onSent: (group: GroupChat) => void
  /** Said of a refusal where the server says nothing. */
  failed: string
}

/** With a code of its own the backend may mean something else, which it says itself. */
const isTaken = ({ error }: ApiResponse) =>
  error?.code === 409 || Boolean(error?.message.includes('已存在'))

/** What a group is called, looks like and who may join; of a new group, or of one that is there. */
export function useGroupForm(labels: GroupChatLabels, group?: GroupChat) {
  const [fields, setFields] = useState<GroupFields>({
    name: group?.name ?? '',
    description: group?.description ?? '',
    avatarUrl: group?.avatarUrl ?? '',
    reviewMode: group?.reviewMode ?? 'automatic',
  })
  const [nameError, setNameError] = useState('')
  const [isUploading, setIsUploading] = useState(false)
  const [isSending, during] = useBusy()

  const submit = ({ send, onSent, failed }: Sending) => {
    if (isUploading) return
    const name = fields.name.trim()
    if (!name) return setNameError(labels.nameRequired)
    setNameError('')
    void during(async () => {
      const { description, avatarUrl, reviewMode } = fields
      const answer = await send({
        name,
        description: description.trim(),
        avatarUrl: avatarUrl || undefined,
        reviewMode,
      })
      if (answer.success && answer.data) return onSent(answer.data)
      if (isTaken(answer)) setNameError(labels.duplicateName)
      else showFailure(answer, failed)
    })
  }

  return {
    fields,
    change: (changed: Partial<GroupFields>) => {
      setFields((now) => ({ ...now, ...changed }))
      if ('name' in changed) setNameError('')
    },
    nameError,
    isUploading,
    setIsUploading,
    isSending,
    submit,
  }
}
