/*
 * Follows and unfollows people, and fetches those suggested for following. To follow, the id
 * travels as text in the body; to unfollow, it is part of the path. Suggestions pass through
 * `readUsers`, and the caller's query is spread last, so it overrides page 1 and size 5.
 */
import { api } from '#/core/addresses/apiPath'
import { getAs } from '#/core/http/getAs'
import { del, post, type CallOptions, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import { listReader, recordReader } from '#/core/readRecord'

export interface RecommendedUser {
  id?: RecordId
  nickname?: string
  username?: string
  avatar?: string
  bio?: string
  followersCount?: number
  isFollowing?: boolean
  is_following?: boolean
}

const readUsers = listReader(
  recordReader<RecommendedUser>({
    texts: ['nickname', 'username', 'bio'],
    addresses: ['avatar'],
    counts: ['followersCount'],
  }),
)

export const followUser = (userId: RecordId) => post('/followers', { followingId: String(userId) })

export const unfollowUser = (userId: RecordId) => del(api`/followers/${userId}`)

/** People whom the signed-in one may want to follow. */
export const getUsersRecommend = (query?: Query, options?: CallOptions) =>
  getAs(readUsers, '/users/recommend', { page: 1, size: 5, ...query }, options)
