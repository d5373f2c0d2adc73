import { api } from '#/core/addresses/apiPath'
import type { ApiResponse } from '#/core/http/apiResponse'
import { getAs } from '#/core/http/getAs'
import { get, put, type CallOptions, type Query } from '#/core/http/http'
import { isRecord } from '#/core/isRecord'
import { listReader, recordReader, type Reader } from '#/core/readRecord'
import { useUserStore } from '#/core/session/useUserStore'
import { readGalleryItem, type GalleryItem } from '#/data/gallery/galleryItem'
import { readPost, readPosts } from '#/data/posts/postReaders'
import type { CommunityPost } from '#/data/posts/postTypes'
import { readFollowing } from './following'
import { getCreditsBalance } from './getCreditsBalance'
import type { UserProfile } from './userProfile'

/** How many items the lists of the personal page ask for at once. */
export const PERSONAL_LIST_PAGE_SIZE = 10

/** What an answer holds, which some of the backend's answers wrap in a second `data`. */
const inner = (data: unknown) => (data as { data?: unknown } | null | undefined)?.data

function ownProfileIn(data: unknown): unknown {
  const list = [data, inner(data)].find(Array.isArray)
  if (list) return list[0]
  return [inner(data), data].find(isRecord)
}

const readProfile = recordReader<UserProfile>({
  texts: [
    'username',
    'identifier',
    'nickname',
    'bio',
    'introduction',
    'email',
    'preferredCountry',
    'preferredLanguage',
  ],
  addresses: ['avatar', 'profilePictureURL'],
})

/** A post or a work of the works wall; some backends send the bare post. */
export interface FavoriteEntry extends CommunityPost {
  kind?: unknown
  post?: CommunityPost | null
  gallery?: GalleryItem | null
  favoritedAt?: string
}

const readWrapped = recordReader<FavoriteEntry>({
  texts: ['favoritedAt'],
  others: { post: readPost, gallery: readGalleryItem },
})
const readFavorite = (value: unknown) => readWrapped(readPost(value))

const getOne = (url: string | null, find: (data: unknown) => unknown, options?: CallOptions) =>
  getAs((data) => readProfile(find(data)), url, undefined, options)

async function getList<T>(
  read: Reader<T[]>,
  url: string | null,
  query?: Query,
  options?: CallOptions,
): Promise<ApiResponse<T[]>> {
  const find = (data: unknown) => read([data, inner(data)].find(Array.isArray))
  const answer = await getAs(find, url, query, options)
  return { ...answer, data: answer.data ?? [] }
}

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

  myPosts: (query?: Query, options?: CallOptions) => {
    const newestFirst = { ...query, sortBy: 'publishedAt', sortOrder: 'desc' }
    return getList(readPosts, '/users/me/posts', newestFirst, options)
  },

  favorites: (userId: string | number, query?: Query, options?: CallOptions) =>
    getList(readPosts, api`/users/${userId}/favorites`, query, options),

  /** Posts and works-wall items in one list. */
  mixedFavorites: (query?: Query, options?: CallOptions) =>
    getList(listReader(readFavorite), '/users/me/favorites/all', query, options),

  following: (userId: string | number, query?: Query, options?: CallOptions) =>
    getList(listReader(readFollowing), api`/users/${userId}/following`, query, options),

  creditsBalance: getCreditsBalance,

  creditsHistory: getUserCreditsHistory,

  update: (id: string | number, body: Partial<UserProfile>) =>
    put<UserProfile>(api`/user-profiles/${id}`, body),
}
