import { api } from '#/core/addresses/apiPath'
import { del, get, type CallOptions, type Query } from '#/core/http/http'

/** What somebody has made in the short drama studio, as the server lists it. Read leniently. */
export interface ShortDramaRecord {
  id?: unknown
  title?: string
  cover?: string
  clips?: { cover?: string }[]
  createdAt?: string
  updatedAt?: string
  /** Anything but "drama" is a draft. */
  type?: string
}

export const getShortDramas = (query: Query, options?: CallOptions) =>
  get<ShortDramaRecord[]>('/short-videos/dramas', query, options)

export const deleteShortDrama = (id: string, type: 'drama' | 'draft') =>
  del(type === 'drama' ? api`/short-videos/dramas/${id}` : api`/short-videos/dramas/drafts/${id}`)
