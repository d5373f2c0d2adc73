import { clientMeta, type ApiResponse } from '#/core/http/apiResponse'
import { getAs } from '#/core/http/getAs'
import { isRecord } from '#/core/isRecord'
import { readText, trimmedText } from '#/core/readRecord'

export interface UserSearchHit {
  id: string
  username?: string
  nickname?: string
  avatar: string | null
}

interface SearchOptions {
  page?: number
  size?: number
  signal?: AbortSignal
}

function readHit(row: unknown): UserSearchHit[] {
  if (!isRecord(row)) return []
  const id = trimmedText(row.id ?? row.ID ?? row.userId ?? row.userID ?? row.user_id)
  if (!id) return []
  return [
    {
      id,
      username: readText(row.username),
      nickname: readText(row.nickname),
      avatar: readText(row.avatar) ?? readText(row.avatarUrl) ?? null,
    },
  ]
}

function rowsOf(data: unknown): unknown[] {
  if (Array.isArray(data)) return data
  if (!isRecord(data)) return []
  return [data.items, data.users, data.list].find(Array.isArray) ?? []
}

/** People by name; a blank keyword finds nobody and asks nobody. */
export async function searchUsers(
  keyword: string,
  { page = 1, size = 20, signal }: SearchOptions = {},
): Promise<ApiResponse<UserSearchHit[]>> {
  const wanted = keyword.trim()
  if (!wanted) return { success: true, data: [], meta: clientMeta() }
  const query = { keyword: wanted, page, size }
  const read = (data: unknown) => rowsOf(data).flatMap(readHit)
  const answer = await getAs(read, '/users/search', query, { signal })
  return { ...answer, data: answer.data ?? [] }
}
