import { api } from '#/core/addresses/apiPath'
import { get, post, type CallOptions, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import type { CommunityPost, CommunityTag } from '#/data/posts/postTypes'

export const getTags = (query: Query) => get<CommunityTag[]>('/tags', query)

export const getTagsHot = (query: Query, options?: CallOptions) =>
  get<CommunityTag[]>('/tags/hot', query, options)

export const getTagById = (id: RecordId) => get<CommunityTag>(api`/tags/${id}`)

export const getTagPosts = (tagId: RecordId, query: Query, options?: CallOptions) =>
  get<CommunityPost[]>(api`/tags/${tagId}/posts`, query, options)

/** An answer without an id is no success either. */
export const createTag = (body: { name: string }) => post<{ id?: RecordId }>('/tags', body)
