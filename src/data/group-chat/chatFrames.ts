import { parseJson } from '#/core/http/parseJson'
import { isRecord } from '#/core/isRecord'
import { mapIncomingGroupChatItem } from './groupChatReaders'
import { messageTypes, type GroupChat } from './groupChatTypes'
import { first, textOf, type Wire } from './wireFields'

/*
 * What the chat line brings: messages and news about who is in which group, under one of several
 * names, in lists or in one another, now and then as JSON text within JSON.
 */

/** Text is read as what it says; what says nothing is undefined. */
function unpack(value: unknown): unknown {
  if (typeof value !== 'string') return value ?? undefined
  const text = value.trim()
  if (text === '' || /^(ping|pong|ok)$/i.test(text)) return undefined
  try {
    return unpack(parseJson(text))
  } catch {
    return undefined
  }
}

const kindOf = (frame: Wire) =>
  (textOf(first(frame, 'type', 'event', 'action')) ?? '').toLowerCase()

const messageKinds: readonly string[] = messageTypes
const silentKinds = ['ping', 'pong', 'heartbeat', 'connected', 'ready', 'auth']

const hasContent = (value: Wire) =>
  first(value, 'content', 'systemData', 'system_data') !== undefined

function isMessageShaped(value: Wire) {
  const kind = textOf(first(value, 'type', 'messageType', 'message_type')) ?? ''
  return (
    first(value, 'id', 'ID') !== undefined &&
    first(value, 'groupId', 'group_id', 'groupID') !== undefined &&
    (hasContent(value) || messageKinds.includes(kind.toLowerCase()))
  )
}

const isMessage = (value: Wire) =>
  isMessageShaped(value) && (hasContent(value) || messageKinds.includes(kindOf(value)))

/** The messages of a frame as they came, in order. */
export function messagesIn(given: unknown): Wire[] {
  const value = unpack(given)
  if (Array.isArray(value)) return value.flatMap(messagesIn)
  if (!isRecord(value) || silentKinds.includes(kindOf(value))) return []
  if (isMessage(value)) return [value]
  for (const key of ['data', 'payload', 'message', 'body', 'items']) {
    const found = messagesIn(value[key])
    if (found.length > 0) return found
  }
  return []
}

const DEEPEST = 4

/** Collects from every object of a frame, going down through these keys. */
function collect<Found>(
  given: unknown,
  keys: string[],
  read: (value: Wire) => Found[],
  depth = 0,
): Found[] {
  if (depth > DEEPEST) return []
  const value = unpack(given)
  if (Array.isArray(value)) return value.flatMap((one) => collect(one, keys, read, depth + 1))
  if (!isRecord(value)) return []
  return [...read(value), ...keys.flatMap((key) => collect(value[key], keys, read, depth + 1))]
}

const kindsIn = (frame: unknown) =>
  collect(frame, ['data', 'payload', 'message', 'body', 'items', 'group'], (value) => {
    const kind = kindOf(value)
    return kind ? [kind] : []
  }).filter((kind) => !messageKinds.includes(kind) && !silentKinds.includes(kind))

const joined =
  /group_application_approved|application_approved|invitation_accepted|invite_accepted|group_joined|member_joined|added_to_group/
const membership =
  /invite|join|member|kick|leave|dismiss|removed|application|added_to_group|group_update|approved|accepted/

const normal = (word: string) => word.trim().toLowerCase().replace(/[.-]/g, '_')

/** A system message with this action says that somebody came in. */
export const isJoinedAction = (action = '') =>
  /^(join|joined|accepted|approved|added)$/.test(normal(action)) || joined.test(normal(action))

/** What a frame means for the list of groups. */
export function membershipNews(frame: unknown): 'joined' | 'changed' | null {
  const kinds = kindsIn(frame)
  const isJoined = (kind: string) =>
    /^(joined|approved|accepted)$/.test(normal(kind)) || joined.test(normal(kind))
  if (kinds.some(isJoined)) return 'joined'
  return kinds.some((kind) => membership.test(kind)) ? 'changed' : null
}

const groupFields = [
  ...['lastMessagePreview', 'last_message_preview', 'lastMessage', 'lastMessageAt'],
  ...['unreadCount', 'unread_count', 'groupNo', 'group_no', 'memberCount', 'member_count'],
  ...['joinMode', 'join_mode', 'joinStatus', 'avatar', 'avatarUrl'],
]

const isGroup = (value: Wire) =>
  first(value, 'id', 'ID') !== undefined &&
  typeof value.name === 'string' &&
  value.name.trim() !== '' &&
  first(value, ...groupFields) !== undefined &&
  !isMessageShaped(value)

/** The groups that a frame brings along. */
export function groupsIn(frame: unknown): GroupChat[] {
  const keys = ['data', 'payload', 'group', 'chatGroup', 'item', 'body', 'items']
  const groups = collect(frame, keys, (value) => {
    const group = isGroup(value) ? mapIncomingGroupChatItem(value) : null
    return group ? [group] : []
  })
  return groups.filter(({ id }, place) => groups.findIndex((one) => one.id === id) === place)
}

/** The groups that a frame only names. */
export function groupIdsIn(frame: unknown): string[] {
  const ids = collect(frame, ['data', 'payload', 'group', 'body', 'items'], (value) =>
    ['groupId', 'group_id', 'groupID', 'chatGroupId'].flatMap((key) => {
      const id = textOf(value[key])
      return id && id !== '0' ? [id] : []
    }),
  )
  return [...new Set(ids)]
}
