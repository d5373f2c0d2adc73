import { get, post } from '#/core/http/http'
import { idOf, normalizeIdText } from '#/core/normalizeIdText'

interface Group {
  id?: number | string
  isOfficial?: boolean
}

/** Takes the signed-in user into the platform's own group and gives its id, "" where there is none. */
export async function joinOfficialGroupChat() {
  const joined = await post<Group>('/chat-groups/join-official')
  if (!joined.success) return { ...joined, data: null }
  const id = idOf(joined.data)
  if (id) return { ...joined, data: id }
  const mine = await get<Group[]>('/chat-groups')
  return { ...joined, data: normalizeIdText(mine.data?.find((group) => group.isOfficial)?.id) }
}
