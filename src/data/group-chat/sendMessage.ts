import type { ApiError } from '#/core/http/apiResponse'
import { currentUserId, sameUser } from '#/core/session/currentUser'
import { useUserStore } from '#/core/session/useUserStore'
import { groupChatApi } from './groupChatApi'
import type { GroupChatMessage } from './groupChatTypes'
import { loadLatestMessages, newestMessageOf } from './openRoom'
import { isLocalMessage } from './roomMessages'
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
      id: currentUserId(),
      name: user?.nickname || user?.username || '我',
      avatarUrl: user?.avatar || null,
    },
    sendStatus: 'pending',
    writtenAfter: newestMessageOf(groupId)?.createdAt,
  }
}

/**
 * Shows the text in the room at once and sends it. What could not be sent stays there as failed, and
 * the error says why.
 */
export const sendMessage = (groupId: string, text: string) => send(newMessage(groupId, text.trim()))

/** Tries a failed message once more, unless it had arrived and only its answer was lost. */
export async function resendMessage(message: GroupChatMessage) {
  const isSameUser = sameUser()
  const pending: GroupChatMessage = { ...message, sendStatus: 'pending' }
  useGroupChatStore.getState().upsertMessage(message.groupId, pending)
  await loadLatestMessages(message.groupId)
  if (!isSameUser()) return
  if (stands(message)) return send(pending)
  // What took its place may turn out to be another message of that text: then this one has failed.
  useGroupChatStore.getState().upsertMessage(message.groupId, message)
}

/** The server has not confirmed the message. */
const stands = ({ groupId, clientId }: GroupChatMessage) =>
  useGroupChatStore
    .getState()
    .rooms[groupId]?.messages.some((one) => isLocalMessage(one) && one.clientId === clientId)

async function send(message: GroupChatMessage): Promise<ApiError | undefined> {
  const { groupId, content, clientId } = message
  const isSameUser = sameUser()
  const { upsertMessage } = useGroupChatStore.getState()
  upsertMessage(groupId, message)
  const { data, error } = await groupChatApi.sendGroupChatMessage(groupId, { content })
  if (!isSameUser()) return
  upsertMessage(groupId, data ? { ...data, clientId } : { ...message, sendStatus: 'failed' })
  // The line may have brought the message although its own answer never came.
  return stands(message) ? error : undefined
}
