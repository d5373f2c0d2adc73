import { useUserStore } from '#/core/session/useUserStore'
import { groupChatApi } from './groupChatApi'
import { ownUserId } from './groupChatReaders'
import type { GroupChatMessage } from './groupChatTypes'
import { useGroupChatStore } from './useGroupChatStore'

function newMessage(groupId: string, content: string): GroupChatMessage {
  const { user } = useUserStore.getState()
  const id = `local-${Date.now()}-${Math.random().toString(36).slice(2, 8)}`
  return {
    id,
    clientId: id,
    groupId,
    type: 'text',
    content,
    createdAt: new Date().toISOString(),
    isMine: true,
    sender: {
      id: ownUserId(),
      name: user?.nickname || user?.username || '我',
      avatarUrl: user?.avatar || null,
    },
    sendStatus: 'pending',
  }
}

/** Shows the text in the room at once and sends it; what could not be sent stays there as failed. */
export const sendMessage = (groupId: string, text: string) => send(newMessage(groupId, text.trim()))

/** Tries a failed message once more. */
export const resendMessage = (message: GroupChatMessage) =>
  send({ ...message, sendStatus: 'pending' })

async function send(message: GroupChatMessage) {
  const { groupId, content, clientId } = message
  const userId = ownUserId()
  const { upsertMessage } = useGroupChatStore.getState()
  upsertMessage(groupId, message)
  const answer = await groupChatApi.sendGroupChatMessage(groupId, { content })
  if (ownUserId() !== userId) return answer
  upsertMessage(
    groupId,
    answer.data ? { ...answer.data, clientId } : { ...message, sendStatus: 'failed' },
  )
  return answer
}
