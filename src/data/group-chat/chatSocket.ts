import {
  DOMAIN_ROUTING_READY_EVENT,
  ensureNativeDomainRoutingReady,
  getRuntimeApiBaseUrl,
} from '#/core/domainRouting/domainRouting'
import { untilDone, waitAfter } from '#/core/requests/untilDone'
import { groupIdsIn, groupsIn, isJoinedAction, membershipNews, messagesIn } from './chatFrames'
import { chatSocketUrl } from './chatSocketUrl'
import { getGroupChat } from './groupChatApi'
import { mapGroupChatMessage } from './groupChatMessages'
import type { GroupChat } from './groupChatTypes'
import { catchUp, catchUpRoom, countUnread, markRoomRead, refreshGroups } from './openRoom'
import { useGroupChatStore } from './useGroupChatStore'

/*
 * The chat line: the one WebSocket on which the backend tells what happens in the groups. Nothing is
 * sent on it. It is opened again after every end, later each time, and at once when there is reason to
 * hope.
 */

const MOST_REMEMBERED = 500
const LONG_SLEEP_MS = 60_000
/** A line that has held for so long is a good one. */
const STEADY_MS = 10_000

const store = useGroupChatStore.getState

/** Whose line is wanted; null for none. */
let token: string | null = null
let socket: WebSocket | null = null
let baseInUse = ''
/** Lines in a row that never opened, or closed soon after. */
let failures = 0
let timer: ReturnType<typeof setTimeout> | undefined
/** Grows with every connect and every stop: what belongs to an earlier one is no longer heard. */
let generation = 0
/** The line was open before: the next opening ends a gap. */
let wasOpen = false
let isRefreshPlanned = false
const refreshing = new Set<string>()
const handled = new Set<string>()

/** Opens the line for this token, or keeps the one it has. */
export function openChatSocket(wanted: string) {
  listenToPage()
  if (token === wanted && isAlive()) return
  token = wanted
  void connectNow()
}

export function closeChatSocket() {
  token = null
  baseInUse = ''
  failures = 0
  wasOpen = false
  isRefreshPlanned = false
  generation++
  refreshing.clear()
  handled.clear()
  clearTimeout(timer)
  detach()
}

const isAlive = () => socket !== null && socket.readyState <= WebSocket.OPEN

function detach() {
  const old = socket
  socket = null
  if (!old) return
  old.onopen = old.onmessage = old.onclose = null
  old.close()
  store().markGap()
}

function connectNow() {
  failures = 0
  return connect()
}

async function connect() {
  // One that is still planned would take the place of this line while people talk on it.
  clearTimeout(timer)
  const wanted = token
  await ensureNativeDomainRoutingReady()
  const url = wanted !== null && wanted === token ? chatSocketUrl(wanted) : null
  if (!url) return
  baseInUse = getRuntimeApiBaseUrl()
  detach()
  const own = ++generation
  const isCurrent = () => own === generation
  const line = new WebSocket(url)
  socket = line
  let openedAt = Infinity
  line.onopen = () => {
    if (!isCurrent()) return
    openedAt = Date.now()
    // A room can be there before the line is, and miss what was said in between.
    void untilDone(wasOpen ? catchUp : catchUpRoom, isCurrent)
    wasOpen = true
  }
  line.onmessage = ({ data }: MessageEvent<unknown>) => {
    if (isCurrent() && typeof data === 'string') hear(data)
  }
  line.onclose = () => {
    if (!isCurrent()) return
    socket = null
    store().markGap()
    if (Date.now() - openedAt >= STEADY_MS) failures = 0
    // Some networks let no line through: each further try asks for what it would have told.
    if (openedAt === Infinity && failures > 0 && !document.hidden) void catchUp()
    if (token === wanted) connectLater()
  }
}

function connectLater() {
  clearTimeout(timer)
  timer = setTimeout(() => void connect(), waitAfter(++failures))
}

let isListening = false

function listenToPage() {
  if (isListening) return
  isListening = true
  const connectIfIdle = () => {
    if (token !== null && !isAlive()) void connect()
  }
  let hiddenAt = 0
  document.addEventListener('visibilitychange', () => {
    if (document.hidden) hiddenAt = Date.now()
    if (document.hidden || token === null) return
    // We never send, so nobody would notice that the line has died in a phone's sleep.
    if (Date.now() - hiddenAt > LONG_SLEEP_MS) return void connectNow()
    if (!isAlive()) return void connect()
    // The line does not tell what was read in another tab or on another device.
    void refreshGroups()
    void countUnread()
  })
  window.addEventListener('online', connectIfIdle)
  window.addEventListener(DOMAIN_ROUTING_READY_EVENT, () => {
    if (token !== null && getRuntimeApiBaseUrl() !== baseInUse) void connectNow()
  })
}

function hear(frame: string) {
  if (takeMessages(frame)) planRefresh()
  const news = membershipNews(frame)
  if (news === 'joined') takeGroups(frame)
  if (news === 'changed') planRefresh()
}

/** True when the group itself reported something that the list of groups must read about. */
function takeMessages(frame: string): boolean {
  const { viewingGroupId, applyIncomingMessage } = store()
  let sawSystemNews = false
  let sawJoin = false
  for (const wire of messagesIn(frame)) {
    const message = mapGroupChatMessage(wire)
    if (!message?.groupId || handled.has(message.id)) continue
    remember(message.id)
    if (message.type === 'system') {
      if (isJoinedAction(message.systemData?.action)) {
        sawJoin = true
        void refreshGroup(message.groupId)
      } else {
        sawSystemNews = true
      }
    }
    applyIncomingMessage(message)
    if (message.groupId === viewingGroupId && !message.isMine) void markRoomRead(viewingGroupId)
  }
  return sawSystemNews && !sawJoin
}

function remember(messageId: string) {
  handled.add(messageId)
  if (handled.size <= MOST_REMEMBERED) return
  const [oldest] = handled
  handled.delete(oldest!)
}

/** Somebody came into a group: it stands in the frame, or the frame says where to look. */
function takeGroups(frame: string) {
  const groups = groupsIn(frame)
  for (const group of groups) {
    store().upsertMyGroup(group)
    // The frame lacks what the room shows: how many are in it, and who may do what.
    if (store().rooms[group.id]?.group) void refreshGroup(group.id)
  }
  if (groups.length > 0) return
  const ids = groupIdsIn(frame)
  for (const id of ids) void refreshGroup(id)
  if (ids.length === 0) planRefresh()
}

async function refreshGroup(groupId: string) {
  if (refreshing.has(groupId)) return
  refreshing.add(groupId)
  const wanted = token
  // While the user was not a member, the socket brought none of this group's messages.
  const isBack = store().rooms[groupId]?.group?.membershipState === 'removed'
  if (isBack) store().markGap()
  const answer = await getGroupChat(groupId)
  refreshing.delete(groupId)
  // Meanwhile somebody else may have signed in.
  if (token !== wanted) return
  if (answer.data) {
    const group: GroupChat = { ...answer.data, joinStatus: 'joined', membershipState: 'active' }
    store().upsertMyGroup(group)
    if (store().rooms[groupId]?.group) store().setGroup(groupId, group)
  } else {
    planRefresh()
  }
  if (isBack) void untilDone(catchUpRoom, () => token === wanted)
}

/** Any number of reasons in one go are one refresh. */
function planRefresh() {
  if (isRefreshPlanned) return
  isRefreshPlanned = true
  queueMicrotask(() => {
    if (isRefreshPlanned) void refreshGroups()
    isRefreshPlanned = false
  })
}
