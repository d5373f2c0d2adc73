import { api } from '#/core/addresses/apiPath'
import { del, get, post, type CallOptions, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import type { CommunityPost } from './postTypes'

/** All posts, filtered by the query. One person's always come newest first. */
export function getPosts(query: Query, options?: CallOptions) {
  const ofOnePerson = String(query.userID ?? query.userId ?? '').trim() !== ''
  const sorted = ofOnePerson ? { ...query, sortBy: 'created_at', sortOrder: 'desc' } : query
  return get<CommunityPost[]>('/posts', sorted, options)
}

export const getPostById = (id: RecordId) => get<CommunityPost>(api`/posts/${id}`)

export const getPostsByLikes = (query: Query, options?: CallOptions) =>
  get<CommunityPost[]>('/posts/by-likes', query, options)

export const getPostsTopWeekly = (query: Query, options?: CallOptions) =>
  get<CommunityPost[]>('/posts/top-weekly', query, options)

/** What a person may like, also without having searched for anything. */
export const getRecommend = (query: Query, options?: CallOptions) =>
  get<CommunityPost[]>('/recommend', query, options)

export const likePost = (postId: RecordId) => post(api`/posts/${postId}/like`)
export const unlikePost = (postId: RecordId) => post(api`/posts/${postId}/unlike`)
export const favoritePost = (postId: RecordId) => post(api`/posts/${postId}/favorite`)
export const unfavoritePost = (postId: RecordId) => del(api`/posts/${postId}/favorite`)
export const markPostViewed = (postId: RecordId) => post(api`/posts/${postId}/viewed`)
