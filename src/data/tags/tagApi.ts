import { api } from '#/core/addresses/apiPath'
import { getAs } from '#/core/http/getAs'
import { post, type CallOptions, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import { listReader } from '#/core/readRecord'
import { readPosts, readTag } from '#/data/posts/postReaders'

const readTags = listReader(readTag)

export const getTags = (query: Query) => getAs(readTags, '/tags', query)

export const getTagsHot = (query: Query, options?: CallOptions) =>
  getAs(readTags, '/tags/hot', query, options)

export const getTagById = (id: RecordId) => getAs(readTag, api`/tags/${id}`)

export const getTagPosts = (tagId: RecordId, query: Query, options?: CallOptions) =>
  getAs(readPosts, api`/tags/${tagId}/posts`, query, options)

/** An answer without an id is no success either. */
export const createTag = (body: { name: string }) => post<{ id?: RecordId }>('/tags', body)
