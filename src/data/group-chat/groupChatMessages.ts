import { normalizeIdText } from '#/core/normalizeIdText'
import { currentUserId } from '#/core/session/currentUser'
import { messageTypes, type GroupChatMessage, type GroupChatSystemData } from './groupChatTypes'
import { first, idTextOf, lower, oneOf, textOf, wireOf } from './wireFields'

export const mapGroupChatMessageType = (value: unknown): GroupChatMessage['type'] =>
  oneOf(lower(value).trim(), ...messageTypes) ?? 'text'

export const isGroupChatSystemMessage = ({ type }: GroupChatMessage) => type === 'system'

/** The line that a system message shows. */
export const resolveGroupChatSystemText = ({ systemData }: GroupChatMessage) =>
  systemData?.description?.trim() ?? ''

function readSystemData(value: unknown): GroupChatSystemData | undefined {
  const wire = wireOf(value)
  const data = {
    action: textOf(wire.action),
    actorId: idTextOf(first(wire, 'actorId', 'actor_id')),
    actorName: textOf(first(wire, 'actorName', 'actor_name')),
    targetId: idTextOf(first(wire, 'targetId', 'target_id')),
    targetName: textOf(first(wire, 'targetName', 'target_name')),
    description: textOf(wire.description),
  }
  return Object.values(data).some(Boolean) ? data : undefined
}

/** Older messages of the group itself carry their details as JSON text. */
function parseSystemData(content: string): GroupChatSystemData | undefined {
  if (!content.startsWith('{')) return undefined
  try {
    return readSystemData(JSON.parse(content))
  } catch {
    return undefined
  }
}

/** A message as it came from the server; null for what is none. */
export function mapGroupChatMessage(value: unknown, groupId = ''): GroupChatMessage | null {
  const wire = wireOf(value)
  const id = idTextOf(first(wire, 'id', 'ID'))
  if (!id) return null
  const content = textOf(wire.content) ?? ''
  const wireType = mapGroupChatMessageType(first(wire, 'type', 'messageType', 'message_type'))
  const given = readSystemData(first(wire, 'systemData', 'system_data'))
  const parsed = wireType === 'system' && !given?.description ? parseSystemData(content) : undefined
  const systemData =
    given && parsed ? { ...given, description: parsed.description } : (given ?? parsed)
  const type = systemData ? 'system' : wireType

  const person = wireOf(wire.sender)
  const senderId = normalizeIdText(
    first(wire, 'senderId', 'sender_id') ?? first(person, 'id', 'ID'),
  )
  return {
    id,
    groupId: idTextOf(first(wire, 'groupId', 'group_id', 'groupID')) ?? groupId,
    type,
    content,
    createdAt: textOf(first(wire, 'createdAt', 'created_at')) ?? '',
    isMine: type !== 'system' && senderId !== '' && senderId === currentUserId(),
    ...(senderId && {
      sender: {
        id: senderId,
        name: textOf(first(person, 'username', 'nickname', 'name')) ?? '',
        avatarUrl: textOf(first(person, 'avatar', 'avatarUrl')) ?? null,
      },
    }),
    ...(systemData && { systemData }),
  }
}
