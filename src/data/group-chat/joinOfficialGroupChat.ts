import type { ApiResponse } from '#/core/http/apiResponse'
import { post } from '#/core/http/http'
import { groupChatApi } from './groupChatApi'
import type { GroupChat } from './groupChatTypes'
import { first, idTextOf, wireOf } from './wireFields'

/** Takes the signed-in user into the platform's own group; its id is "" where there is none. */
export async function joinOfficialGroupChat(): Promise<ApiResponse<GroupChat>> {
  const joined = await post('/chat-groups/join-official')
  if (!joined.success) return { ...joined, data: null }
  const id = idTextOf(first(wireOf(joined.data), 'id', 'ID')) ?? ''
  const mine = id ? null : await groupChatApi.getMyGroupChats()
  const group: GroupChat = mine?.data?.find(({ isOfficial }) => isOfficial) ?? {
    id,
    name: '',
    isOfficial: true,
    joinStatus: 'joined',
    membershipState: 'active',
  }
  return { ...joined, data: group }
}
