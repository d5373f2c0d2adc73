import { api } from '#/core/addresses/apiPath'
import type { ApiResponse } from '#/core/http/apiResponse'
import { get, put } from '#/core/http/http'
import { isRecord } from '#/core/isRecord'
import { useUserStore } from '#/core/session/useUserStore'
import { getCreditsBalance } from './getCreditsBalance'
import type { UserProfile } from './userProfile'

/** How many items the lists of the personal page ask for at once. */
export const PERSONAL_LIST_PAGE_SIZE = 10

type Query = Record<string, unknown>
type Options = Parameters<typeof get>[2]

/** What an answer holds, which some of the backend's answers wrap in a second `data`. */
const inner = (data: unknown) => (data as { data?: unknown } | null | undefined)?.data

function ownProfileIn(data: unknown): unknown {
  const list = [data, inner(data)].find(Array.isArray)
  if (list) return list[0]
  return [inner(data), data].find(isRecord)
}

/** Changes only `data`: the paging of a list is read from the rest of the envelope. */
async function reshape<T>(
  pending: Promise<ApiResponse>,
  read: (data: unknown) => T,
  otherwise: T,
): Promise<ApiResponse<T>> {
  const answer = await pending
  return { ...answer, data: answer.success ? read(answer.data) : otherwise }
}

const getOne = (url: string | null, read: (data: unknown) => unknown, options?: Options) =>
  reshape(get(url, undefined, options), (data) => (read(data) ?? null) as UserProfile | null, null)

const getList = <T>(url: string | null, query?: Query, options?: Options) =>
  reshape(
    get(url, query, options),
    (data) => ([data, inner(data)].find(Array.isArray) ?? []) as T[],
    [],
  )

let pending: { token: string | null; answer: Promise<ApiResponse<UserProfile | null>> } | null =
  null

/**
 * Callers of one session share a request: the next one to sign in must not get its answer, nor may
 * somebody who has just changed something and wants it `anew`.
 */
function getOwnProfile({ anew = false } = {}) {
  const token = useUserStore.getState().accessToken
  if (!anew && pending?.token === token) return pending.answer
  const options = token ? { accessToken: token } : undefined
  const answer = getOne('/user-profiles/me', ownProfileIn, options).finally(() => {
    if (pending?.answer === answer) pending = null
  })
  pending = { token, answer }
  return answer
}

export const getUserCreditsHistory = <T>(query?: Query) =>
  get<T>('/user-points/transactions', query)

/** Profiles and what belongs to them. */
export const userProfileApi = {
  /** One's own. Callers at the same time share one request and its record: they only read it. */
  me: getOwnProfile,

  byId: (id: string | number) =>
    getOne(api`/user-profiles/${id}`, (data) => [inner(data), data].find(isRecord)),

  myPosts: <T>(query?: Query, options?: Options) =>
    getList<T>('/users/me/posts', { ...query, sortBy: 'publishedAt', sortOrder: 'desc' }, options),

  favorites: <T>(userId: string | number, query?: Query, options?: Options) =>
    getList<T>(api`/users/${userId}/favorites`, query, options),

  /** Posts and works-wall items in one list. */
  mixedFavorites: <T>(query?: Query, options?: Options) =>
    getList<T>('/users/me/favorites/all', query, options),

  following: <T>(userId: string | number, query?: Query, options?: Options) =>
    getList<T>(api`/users/${userId}/following`, query, options),

  creditsBalance: getCreditsBalance,

  creditsHistory: getUserCreditsHistory,

  update: (id: string | number, body: Partial<UserProfile>) =>
    put<UserProfile>(api`/user-profiles/${id}`, body),
}
