import { api } from '#/core/addresses/apiPath'
import { getAs } from '#/core/http/getAs'
import { del, type CallOptions, type Query } from '#/core/http/http'
import { listReader, recordReader } from '#/core/readRecord'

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

const readDramas = listReader(
  recordReader<ShortDramaRecord>({
    texts: ['title', 'createdAt', 'updatedAt'],
    addresses: ['cover'],
    others: { clips: listReader(recordReader({ addresses: ['cover'] })) },
  }),
)

export const getShortDramas = (query: Query, options?: CallOptions) =>
  getAs(readDramas, '/short-videos/dramas', query, options)

export const deleteShortDrama = (id: string, type: 'drama' | 'draft') =>
  del(type === 'drama' ? api`/short-videos/dramas/${id}` : api`/short-videos/dramas/drafts/${id}`)
