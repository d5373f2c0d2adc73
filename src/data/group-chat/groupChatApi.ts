import { api } from '#/core/addresses/apiPath'
import {
  CANCELLED,
  clientMeta,
  failure,
  isRefusedWith,
  type ApiResponse,
} from '#/core/http/apiResponse'
import { del, get, patch, post } from '#/core/http/http'
import { mergeById } from '#/core/requests/mergeById'
import { currentUserId } from '#/core/session/currentUser'
import { searchUsers } from '#/data/users/searchUsers'
import { mapGroupChatMessage } from './groupChatMessages'
import {
  mapIncomingGroupChatItem,
  readApplication,
  readGroup,
  readMember,
  readReviewMode,
} from './groupChatReaders'
import { isEmptyList, isGroupChatMissingError } from './groupChatRefusals'
import type {
  GroupChat,
  GroupChatApplication,
  GroupChatInviteCandidate,
  GroupChatMember,
  GroupChatMessage,
  ReviewMode,
} from './groupChatTypes'
import { loadedPageOf, restoreGroupChatMessagePage } from './messagePages'
import { pinOfficialGroupChats } from './pinOfficialGroupChats'
import { isLastPage, readAllPages } from './readAllPages'
import { first, idTextOf, textOf, wireOf } from './wireFields'

interface Cancellable {
  signal?: AbortSignal
}

interface GroupChatFields {
  name?: string
  description?: string
  avatarUrl?: string
  reviewMode?: ReviewMode
}

export interface GroupChatMessagePage {
  /** Oldest first. */
  items: GroupChatMessage[]
  hasMore: boolean
}

const MOST_PAGES = 20
/** Of messages, unless another size is asked for. */
export const PAGE_SIZE = 30

const present = <Row>(row: Row | null): Row[] => (row ? [row] : [])
const rowsOf = (data: unknown): unknown[] => (Array.isArray(data) ? data : [])
const success = <T>(data: T, meta = clientMeta()): ApiResponse<T> => ({ success: true, data, meta })
const joinModeOf = (mode: ReviewMode) => (mode === 'admin' ? 'manual' : 'auto')

/** The answer with its data read, or the failure; an answer that cannot be read is one, too. */
function readAnswer<T>(
  answer: ApiResponse,
  read: (data: unknown) => T | null,
  unreadable: string,
): ApiResponse<T> {
  if (!answer.success) return { ...answer, data: null }
  const data = read(answer.data)
  return data ? { ...answer, data } : failure(500, unreadable)
}

export async function getGroupChat(groupId: string): Promise<ApiResponse<GroupChat>> {
  const answer = await get(api`/chat-groups/${groupId}`)
  return readAnswer(
    answer,
    (data) => readGroup(data, { joinStatus: 'joined' }),
    '群聊详情返回数据无效',
  )
}

export const markGroupChatMessagesAsRead = (groupId: string, messageId: string) =>
  post(api`/chat-groups/${groupId}/messages/read`, { messageId })

/** The newest page or the one asked for; with `before`, the next older one than was loaded. */
async function getGroupChatMessages(
  groupId: string,
  {
    size: wanted = PAGE_SIZE,
    before,
    page = before ? (loadedPageOf(groupId) ?? 1) + 1 : 1,
    signal,
  }: Cancellable & { size?: number; before?: string; page?: number } = {},
): Promise<ApiResponse<GroupChatMessagePage>> {
  const size = Math.min(100, Math.max(1, wanted))
  const answer = await get(api`/chat-groups/${groupId}/messages`, { page, size }, { signal })
  if (isEmptyList(answer)) {
    restoreGroupChatMessagePage(groupId, 1)
    return success({ items: [], hasMore: false }, answer.meta)
  }
  if (!answer.success) return { ...answer, data: { items: [], hasMore: false } }

  const rows = rowsOf(answer.data)
  if (before || loadedPageOf(groupId) === undefined) restoreGroupChatMessagePage(groupId, page)
  const messages = rows.flatMap((row) => present(mapGroupChatMessage(row, groupId)))
  const items = mergeById([], messages).reverse()
  const hasMore = answer.meta?.pagination?.has_next === true || rows.length >= size
  return { ...answer, data: { items, hasMore } }
}

async function sendGroupChatMessage(groupId: string, { content }: { content: string }) {
  const answer = await post(api`/chat-groups/${groupId}/messages`, {
    content: content.trim(),
    type: 'text',
  })
  const read = (data: unknown) => {
    const message = mapGroupChatMessage(data, groupId)
    return message && { ...message, isMine: true }
  }
  return readAnswer<GroupChatMessage>(answer, read, '消息返回数据无效')
}

const getGroupChatMembers = (groupId: string): Promise<ApiResponse<GroupChatMember[]>> =>
  readAllPages(api`/chat-groups/${groupId}/members`, readMember)

async function searchInviteCandidates(
  keyword: string,
  { signal }: Cancellable = {},
): Promise<ApiResponse<GroupChatInviteCandidate[]>> {
  let found: GroupChatInviteCandidate[] = []
  let meta = clientMeta()
  for (let page = 1; page <= MOST_PAGES; page++) {
    if (signal?.aborted) return { ...failure(CANCELLED, 'canceled'), data: [] }
    const answer = await searchUsers(keyword, { page, size: 100, signal })
    if (!answer.success && page === 1) return { ...answer, data: [] }
    if (!answer.success) break
    meta = answer.meta ?? meta
    const known = found
    const people = (answer.data ?? []).map(({ id, nickname, username, avatar }) => ({
      id,
      uid: id,
      name: nickname || username || `用户 ${id}`,
      avatarUrl: avatar,
    }))
    found = mergeById(found, people)
    // Some backends give the same page whatever is asked for.
    if (found === known || isLastPage(answer)) break
  }
  return success(found, meta)
}

/** One after the other; the first refusal ends it, with those invited so far. */
async function inviteGroupChatMembers(
  groupId: string,
  userIds: string[],
): Promise<ApiResponse<GroupChatMember[]>> {
  const invited: GroupChatMember[] = []
  for (const userId of userIds) {
    const isNumber = /^\d+$/.test(userId) && Number.isSafeInteger(Number(userId))
    const answer = await post(api`/chat-groups/${groupId}/invitations`, {
      inviteeId: isNumber ? Number(userId) : userId,
    })
    if (!answer.success) return { ...answer, data: invited }
    const wire = wireOf(answer.data)
    const person = wireOf(wire.invitee)
    invited.push({
      id: idTextOf(first(wire, 'inviteeId', 'invitee_id') ?? first(person, 'id', 'ID')) ?? userId,
      name: textOf(first(person, 'username', 'nickname', 'name')) ?? '',
      avatarUrl: textOf(first(person, 'avatar', 'avatarUrl')) ?? null,
      joinedAt: textOf(first(wire, 'createdAt', 'created_at')) ?? new Date().toISOString(),
      role: 'member',
    })
  }
  return success(invited)
}

async function updateGroupChat(groupId: string, changes: GroupChatFields) {
  const { name, description, avatarUrl, reviewMode } = changes
  const answer = await patch(api`/chat-groups/${groupId}`, {
    name: name?.trim(),
    description: description?.trim(),
    avatar: avatarUrl,
    joinMode: reviewMode && joinModeOf(reviewMode),
  })
  return readAnswer(
    answer,
    (data) => readGroup(data, { joinStatus: 'joined', reviewMode }),
    '群聊更新返回数据无效',
  )
}

async function reviewGroupChatApplication(
  groupId: string,
  applicationId: string,
  decision: 'approve' | 'reject',
): Promise<ApiResponse<GroupChatApplication>> {
  const path =
    decision === 'approve'
      ? api`/chat-groups/${groupId}/applications/${applicationId}/approve`
      : api`/chat-groups/${groupId}/applications/${applicationId}/reject`
  const answer = await post(path)
  if (!answer.success) return { ...answer, data: null }
  const unnamed: GroupChatApplication = {
    id: applicationId,
    groupId,
    name: '',
    avatarUrl: null,
    appliedAt: new Date().toISOString(),
    status: 'pending',
  }
  const [application = unnamed] = readApplication(answer.data)
  const status = decision === 'approve' ? 'approved' : 'rejected'
  return { ...answer, data: { ...application, status } }
}

/** Joins at once where the group lets everybody in, and asks its owner where it does not. */
async function applyToJoinGroupChat(groupId: string): Promise<ApiResponse<GroupChat>> {
  const details = await get(api`/chat-groups/${groupId}`)
  const unnamed = { id: groupId, name: '群聊' }
  const mode = readReviewMode(first(wireOf(details.data), 'joinMode', 'join_mode'))

  if (mode !== 'admin') {
    const joined = await post(api`/chat-groups/${groupId}/members`)
    if (joined.success) {
      const known = { joinStatus: 'joined', membershipState: 'active' } as const
      const group = readGroup(joined.data, known) ?? readGroup(details.data, known)
      return { ...joined, data: group ?? { ...unnamed, joinStatus: 'joined' } }
    }
    if (!isRefusedWith(joined, 400, 403, 409)) return { ...joined, data: null }
  }

  const applied = await post(api`/chat-groups/${groupId}/applications`, {})
  if (!applied.success) return { ...applied, data: null }
  const known = { joinStatus: 'pending' } as const
  const group = readGroup(details.data, known)
  return { ...applied, data: group ?? { ...unnamed, ...known } }
}

async function createGroupChat(
  given: GroupChatFields & { name: string; reviewMode: ReviewMode },
): Promise<ApiResponse<GroupChat>> {
  const { name, avatarUrl, reviewMode } = given
  const description = given.description?.trim() ?? ''
  const answer = await post('/chat-groups', {
    name: name.trim(),
    joinMode: joinModeOf(reviewMode),
    description: description || undefined,
    avatar: avatarUrl || undefined,
  })
  const read = (data: unknown): GroupChat | null => {
    const group = readGroup(data, {
      joinStatus: 'joined',
      membershipState: 'active',
      currentUserRole: 'owner',
      unreadCount: 0,
      reviewMode,
    })
    if (!group) return null
    const told = group.description || description
    const times = ['createdAt', 'created_at', 'updatedAt', 'updated_at']
    return {
      ...group,
      name: group.name || name.trim(),
      avatarUrl: group.avatarUrl ?? (avatarUrl || null),
      description: told,
      lastMessage: told,
      lastMessageAt: textOf(first(wireOf(data), ...times)) ?? '',
    }
  }
  return readAnswer(answer, read, '群聊创建成功但返回数据无效')
}

async function getMyGroupChats(options?: Cancellable): Promise<ApiResponse<GroupChat[]>> {
  const read = (row: unknown) => present(mapIncomingGroupChatItem(row))
  const answer = await readAllPages('/chat-groups', read, options)
  return { ...answer, data: pinOfficialGroupChats(answer.data ?? []) }
}

async function getRecommendedGroupChats({ signal }: Cancellable = {}): Promise<
  ApiResponse<GroupChat[]>
> {
  const answer = await get('/chat-groups/recommendations', undefined, { signal })
  if (isEmptyList(answer)) return success([], answer.meta)
  const groups = rowsOf(answer.data).flatMap((row) => present(readGroup(row)))
  return { ...answer, data: answer.success ? pinOfficialGroupChats(groups) : [] }
}

async function searchGroupChats({
  keyword,
  signal,
}: Cancellable & { keyword: string }): Promise<ApiResponse<GroupChat[]>> {
  const wanted = keyword.trim()
  if (!wanted) return success([])
  const answer = await readAllPages('/chat-groups/search', (row) => present(readGroup(row)), {
    query: { keyword: wanted },
    signal,
  })
  return { ...answer, data: pinOfficialGroupChats(answer.data ?? []) }
}

async function getGroupChatApplications(groupId: string) {
  const answer = await readAllPages(api`/chat-groups/${groupId}/applications`, readApplication, {
    query: { status: 'pending' },
  })
  return { ...answer, data: (answer.data ?? []).filter(({ status }) => status === 'pending') }
}

async function acceptGroupChatInvitation(groupId: string, invitationId: string) {
  const answer = await post(api`/chat-groups/${groupId}/invitations/${invitationId}/accept`)
  const known = { joinStatus: 'joined', membershipState: 'active' } as const
  return { ...answer, data: answer.success ? readGroup(answer.data, known) : null }
}

/** Leaving and dissolving: of a group that is gone nothing is left to do. */
async function endGroup(url: string | null): Promise<ApiResponse> {
  const answer = await del(url)
  return isGroupChatMissingError(answer.error) ? success(null, answer.meta) : answer
}

/** The group chats of the signed-in user: every answer comes read, and none is thrown. */
export const groupChatApi = {
  getMyGroupChats,
  getRecommendedGroupChats,
  searchGroupChats,
  getGroupChat,
  createGroupChat,
  updateGroupChat,
  dissolveGroupChat: (groupId: string) => endGroup(api`/chat-groups/${groupId}`),

  getGroupChatMessages,
  sendGroupChatMessage,
  markGroupChatMessagesAsRead,
  markAllGroupChatsAsRead: () => post('/chat-groups/read-all', {}),

  getGroupChatMembers,
  removeGroupChatMember: (groupId: string, userId: string) =>
    del(api`/chat-groups/${groupId}/members/${userId}`),
  leaveGroupChat: async (groupId: string): Promise<ApiResponse> => {
    const me = currentUserId()
    return me ? endGroup(api`/chat-groups/${groupId}/members/${me}`) : failure(401, '请先登录')
  },

  applyToJoinGroupChat,
  getGroupChatApplications,
  reviewGroupChatApplication,
  searchInviteCandidates,
  inviteGroupChatMembers,
  acceptGroupChatInvitation,
  rejectGroupChatInvitation: (groupId: string, invitationId: string) =>
    post(api`/chat-groups/${groupId}/invitations/${invitationId}/reject`),
}
