import type { GroupChatMessage } from './groupChatTypes'

/*
 * The messages of a room: first those the server has confirmed, by its time, then the local ones,
 * which are being sent or could not be. No id stands twice, and no message is shown both ways.
 */
type Messages = readonly GroupChatMessage[]

export const isLocalMessage = ({ sendStatus }: GroupChatMessage) => sendStatus !== undefined

/** Phones and servers disagree about the time. */
const CLOCK_SKEW_MS = 10_000

/** The list, an answer and the line can each write the same time in their own way, or leave it out. */
const isLater = (time: string, other: string) => Date.parse(time) > Date.parse(other)

/** Without a time of its own a message was said right after the one before it. */
function timesOf(messages: Messages): number[] {
  let time = NaN
  return messages.map(({ createdAt }) => (time = Date.parse(createdAt) || time))
}

function insertByTime(messages: Messages, message: GroupChatMessage): GroupChatMessage[] {
  let at = messages.length
  while (
    at > 0 &&
    (isLocalMessage(messages[at - 1]!) || isLater(messages[at - 1]!.createdAt, message.createdAt))
  ) {
    at--
  }
  return [...messages.slice(0, at), message, ...messages.slice(at)]
}

/** Whether the server can have got the local message at that time. */
function isWrittenBefore({ createdAt, writtenAfter }: GroupChatMessage, time: string) {
  // Clocks of phones can be wrong by any amount; the server's own order says more.
  if (writtenAfter) return isLater(time, writtenAfter)
  return Date.parse(createdAt) <= Date.parse(time) + CLOCK_SKEW_MS
}

/** A local message is added while it is being sent; it fails only while the server has not delivered it. */
function placeLocal(messages: Messages, message: GroupChatMessage): GroupChatMessage[] {
  const known = messages.find(({ id, clientId }) => (clientId ?? id) === message.id)
  if (!known) return message.sendStatus === 'failed' ? [...messages] : [...messages, message]
  const placed = isLocalMessage(known) ? message : inPlaceOf(message, known)
  return messages.map((one) => (one === known ? placed : one))
}

/** The message the server has, in the row of a local one if there is any for it. */
const inPlaceOf = (local: GroupChatMessage | undefined, message: GroupChatMessage) => ({
  ...message,
  clientId: local?.clientId,
  tookPlaceOf: local,
})

function placeConfirmed(messages: Messages, message: GroupChatMessage): GroupChatMessage[] {
  const { id, clientId, content, isMine } = message
  const known = messages.find((one) => one.id === id && !isLocalMessage(one))
  /** What stands in the message's own row: an answer tells which one that is. */
  const own = clientId ? messages.find((one) => one.clientId === clientId) : undefined

  if (!known) {
    const isLike = (one: GroupChatMessage) => isLocalMessage(one) && one.content === content
    const local = own && isLocalMessage(own) ? own : isMine ? messages.find(isLike) : undefined
    const others = messages.filter((one) => one !== local)
    const placed = insertByTime(others, inPlaceOf(local, message))
    return own && own !== local ? placeConfirmed(placed, message) : placed
  }
  if (!own || own === known) {
    return messages.map((one) => (one === known ? inPlaceOf(known.tookPlaceOf, message) : one))
  }
  // Of several messages with the same text the line brought a later one first, and it took the row of
  // an earlier one. Now that it is known which is which, they change places.
  return messages.flatMap((one) => {
    if (one === known) return inPlaceOf(isLocalMessage(own) ? own : own.tookPlaceOf, message)
    if (one !== own) return one
    return isLocalMessage(own) ? (known.tookPlaceOf ?? []) : inPlaceOf(known.tookPlaceOf, own)
  })
}

export const placeMessage = (messages: Messages, message: GroupChatMessage) =>
  isLocalMessage(message) ? placeLocal(messages, message) : placeConfirmed(messages, message)

/** Older pages can overlap with what is there: pages move on with every new message. */
export function prependMessages(messages: Messages, older: Messages): GroupChatMessage[] {
  const known = new Set(messages.map(({ id }) => id))
  return [...older.filter(({ id }) => !known.has(id)), ...messages]
}

/** The message that does not follow on the one before it: some are missing between the two. */
export function firstAfterGap(messages: Messages, lastBeforeGap?: string) {
  if (lastBeforeGap === undefined) return undefined
  if (lastBeforeGap === '') return messages[0]
  const later = messages.slice(messages.findIndex(({ id }) => id === lastBeforeGap) + 1)
  // One's own are here even while the line is down.
  return later.find(({ isMine }) => !isMine)
}

/** Whether no messages are missing between what is stored and the newest ones. */
export function meetsStored(messages: Messages, newest: Messages, lastBeforeGap?: string) {
  const stored = messages.filter((one) => !isLocalMessage(one))
  const isNewest = new Set(newest.map(({ id }) => id))
  if (stored.length === 0) return true
  return lastBeforeGap === undefined
    ? stored.some(({ id }) => isNewest.has(id))
    : isNewest.has(lastBeforeGap)
}

interface NewestPage {
  page: Messages
  /** There are older messages than those of the page. */
  hasMore: boolean
  /** Of the room, until now. */
  lastBeforeGap?: string
}

/**
 * Lays the newest page over what is stored. `restarted`: messages are missing between the two, so
 * that the older ones had to give way; they come back page by page.
 */
export function mergeNewestPage(
  messages: Messages,
  { page, hasMore, lastBeforeGap }: NewestPage,
): { messages: GroupChatMessage[]; restarted: boolean } {
  const confirmed = messages.filter((one) => !isLocalMessage(one))
  const local = messages.filter(isLocalMessage)
  if (page.length === 0) return { messages: [...confirmed, ...local], restarted: false }

  const inPage = new Set(page.map(({ id }) => id))
  const restarted = hasMore && !meetsStored(messages, page, lastBeforeGap)

  const pageTimes = timesOf(page)
  const oldest = pageTimes.find(Boolean) ?? NaN
  const newest = pageTimes[page.length - 1]!
  const times = timesOf(confirmed)
  const others = (isThere: (time: number) => boolean) =>
    confirmed.filter(({ id }, place) => !inPage.has(id) && isThere(times[place]!))
  const before = others((time) => !(time > oldest))
  // What the socket has brought since the page was asked for.
  const after = others((time) => time > oldest && time >= newest)

  const known = new Map(confirmed.map((one) => [one.id, one]))
  const shown = page.map((message) => {
    const { id, isMine, content, createdAt } = message
    if (!isMine || known.has(id)) return inPlaceOf(known.get(id)?.tookPlaceOf, message)
    // It arrived although its own answer never did.
    const sent = local.findIndex(
      (one) => one.content === content && isWrittenBefore(one, createdAt),
    )
    return sent < 0 ? message : inPlaceOf(local.splice(sent, 1)[0]!, message)
  })
  return {
    messages: [...(restarted ? [] : before), ...shown, ...after, ...local],
    restarted,
  }
}
