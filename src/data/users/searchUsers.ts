import { clientMeta, type ApiResponse } from '#/core/http/apiResponse'
import { get } from '#/core/http/http'
import { isRecord } from '#/core/isRecord'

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

const text = (value: unknown) => (typeof value === 'string' ? value : undefined)

function readHit(row: unknown): UserSearchHit[] {
  if (!isRecord(row)) return []
  const given = row.id ?? row.ID ?? row.userId ?? row.userID ?? row.user_id
  const id = Number.isFinite(given) ? String(given) : text(given)?.trim()
  if (!id) return []
  return [
    {
      id,
      username: text(row.username),
      nickname: text(row.nickname),
      avatar: text(row.avatar) ?? text(row.avatarUrl) ?? null,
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
  const answer = await get<unknown>('/users/search', { keyword: wanted, page, size }, { signal })
  return { ...answer, data: answer.success ? rowsOf(answer.data).flatMap(readHit) : [] }
}
