import type { GroupChatMessage } from './groupChatTypes'

/*
 * The messages of a room: first those the server has confirmed, by its time, then the local ones,
 * which are being sent or could not be. No id stands twice, and no message is shown both ways.
 */
type Messages = readonly GroupChatMessage[]

export const isLocalMessage = ({ sendStatus }: GroupChatMessage) => sendStatus !== undefined

/** Phones and servers disagree about the time. */
const CLOCK_SKEW_MS = 10_000

const without = (messages: Messages, place: number) => messages.filter((_, at) => at !== place)

function insertByTime(messages: Messages, message: GroupChatMessage): GroupChatMessage[] {
  let at = messages.length
  while (
    at > 0 &&
    (isLocalMessage(messages[at - 1]!) || messages[at - 1]!.createdAt > message.createdAt)
  ) {
    at--
  }
  return [...messages.slice(0, at), message, ...messages.slice(at)]
}

/** Whether the server can have got the local message at that time. */
function isWrittenBefore({ createdAt, writtenAfter }: GroupChatMessage, time: string) {
  // Clocks of phones can be wrong by any amount; the server's own order says more.
  if (writtenAfter) return time > writtenAfter
  return Date.parse(createdAt) <= Date.parse(time) + CLOCK_SKEW_MS
}

/** A local message is added while it is being sent; it fails only while the server has not delivered it. */
function placeLocal(messages: Messages, message: GroupChatMessage): GroupChatMessage[] {
  const isSame = ({ id, clientId }: GroupChatMessage) =>
    id === message.id || (clientId !== undefined && clientId === message.clientId)
  const known = messages.find(isSame)
  const isRefused = message.sendStatus === 'failed'
  if (!known) return isRefused ? [...messages] : [...messages, message]
  const change = (one: GroupChatMessage) => {
    if (isLocalMessage(one)) return message
    return isRefused && one.tookPlaceOf ? { ...one, tookPlaceOf: message.sendStatus } : one
  }
  return messages.map((one) => (one === known ? change(one) : one))
}

function placeConfirmed(messages: Messages, message: GroupChatMessage): GroupChatMessage[] {
  const { id, clientId } = message
  const known = messages.findIndex((one) => one.id === id && !isLocalMessage(one))
  const own = clientId
    ? messages.findIndex((one) => one.clientId === clientId && isLocalMessage(one))
    : -1

  if (known >= 0) {
    const { clientId: shownAs, tookPlaceOf } = messages[known]!
    const next = [...messages]
    next[known] = { ...message, clientId: shownAs ?? clientId, tookPlaceOf }
    if (own < 0) return next
    if (!shownAs) return without(next, own)
    // Of two messages with the same text the socket brought the later one first, and it took the
    // place of the earlier one. What is left stands for that one, which is still under way or failed.
    next[known] = message
    const sendStatus = tookPlaceOf ?? messages[own]!.sendStatus
    next[own] = { ...messages[own]!, id: shownAs, clientId: shownAs, sendStatus }
    return next
  }

  const place = own >= 0 ? own : message.isMine ? oldestLocalLike(messages, message) : -1
  if (place < 0) return insertByTime(messages, { ...message, clientId: undefined })
  return insertByTime(without(messages, place), inPlaceOf(messages[place]!, message))
}

const inPlaceOf = ({ clientId, sendStatus }: GroupChatMessage, message: GroupChatMessage) => ({
  ...message,
  clientId,
  tookPlaceOf: sendStatus,
})

const oldestLocalLike = (messages: Messages, { content }: GroupChatMessage) =>
  messages.findIndex((one) => isLocalMessage(one) && one.content === content)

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
  const oldest = page[0]
  const newest = page[page.length - 1]
  if (!oldest || !newest) return { messages: [...confirmed, ...local], restarted: false }

  const inPage = new Set(page.map(({ id }) => id))
  const meets =
    lastBeforeGap === undefined
      ? confirmed.some(({ id }) => inPage.has(id))
      : inPage.has(lastBeforeGap)
  const restarted = hasMore && confirmed.length > 0 && !meets

  const others = confirmed.filter(({ id }) => !inPage.has(id))
  const before = others.filter(({ createdAt }) => createdAt <= oldest.createdAt)
  // What the socket has brought since the page was asked for.
  const after = others.filter((one) => one.createdAt >= newest.createdAt && !before.includes(one))

  const known = new Map(confirmed.map((one) => [one.id, one]))
  const shown = page.map((message) => {
    const { id, isMine, content, createdAt } = message
    const { clientId, tookPlaceOf } = known.get(id) ?? {}
    if (!isMine || known.has(id)) return { ...message, clientId, tookPlaceOf }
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
