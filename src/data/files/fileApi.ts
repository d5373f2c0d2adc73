import { api } from '#/core/addresses/apiPath'
import { getAs } from '#/core/http/getAs'
import { del } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import { listReader, readLocalized, recordReader } from '#/core/readRecord'
import type { FileRecord, LibraryAsset } from './fileTypes'

interface OfficialLibraryQuery {
  /** The tool. */
  id: RecordId
  /** The feature that asks, where the library differs by it. */
  source?: string
  page: number
  size: number
  keyword: string
  mime: 'image' | 'video'
}

interface UserLibraryQuery {
  /** The signed-in person. */
  id?: RecordId
  page: number
  size: number
  name: string
  category: 'image' | 'video'
}

const readFile = recordReader<FileRecord>({
  texts: ['fileName', 'mimeType', 'moderationReason'],
  addresses: ['fileURL', 'url', 'fileUrl', 'filePath', 'coverURL', 'coverUrl', 'thumbnailURL'],
  counts: ['durationMs'],
})

const readAssets = listReader(
  recordReader<LibraryAsset>({
    texts: ['mime'],
    addresses: ['url'],
    others: { title: readLocalized },
  }),
)

/** The assets that come with a tool. */
export const getOfficialLibrary = ({
  id,
  source,
  page,
  size,
  keyword,
  mime,
}: OfficialLibraryQuery) =>
  getAs(readAssets, api`/ai-tools/${id}/library`, { source, page, size, keyword, mime })

/** A person's own uploads, whatever their moderation state. */
export const getUserLibrary = ({ id, page, size, name, category }: UserLibraryQuery) =>
  getAs(listReader(readFile), '/files/me', { id, page, size, name, category })

export const getFileById = (id: RecordId) => getAs(readFile, api`/files/${id}`)

export const deleteFileById = (id: RecordId) => del(api`/files/${id}`)
