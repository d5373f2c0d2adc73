import { api } from '#/core/addresses/apiPath'
import { getAs } from '#/core/http/getAs'
import { del, post, type CallOptions, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import { readPost, readPosts } from './postReaders'

/** All posts, filtered by the query. One person's always come newest first. */
export function getPosts(query: Query, options?: CallOptions) {
  const ofOnePerson = String(query.userID ?? query.userId ?? '').trim() !== ''
  const sorted = ofOnePerson ? { ...query, sortBy: 'created_at', sortOrder: 'desc' } : query
  return getAs(readPosts, '/posts', sorted, options)
}

export const getPostById = (id: RecordId) => getAs(readPost, api`/posts/${id}`)

export const getPostsByLikes = (query: Query, options?: CallOptions) =>
  getAs(readPosts, '/posts/by-likes', query, options)

export const getPostsTopWeekly = (query: Query, options?: CallOptions) =>
  getAs(readPosts, '/posts/top-weekly', query, options)

/** What a person may like, also without having searched for anything. */
export const getRecommend = (query: Query, options?: CallOptions) =>
  getAs(readPosts, '/recommend', query, options)

export const likePost = (postId: RecordId) => post(api`/posts/${postId}/like`)
export const unlikePost = (postId: RecordId) => post(api`/posts/${postId}/unlike`)
export const favoritePost = (postId: RecordId) => post(api`/posts/${postId}/favorite`)
export const unfavoritePost = (postId: RecordId) => del(api`/posts/${postId}/favorite`)
export const markPostViewed = (postId: RecordId) => post(api`/posts/${postId}/viewed`)
