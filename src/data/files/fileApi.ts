import { api } from '#/core/addresses/apiPath'
import { del, get } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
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

/** The assets that come with a tool. */
export const getOfficialLibrary = ({
  id,
  source,
  page,
  size,
  keyword,
  mime,
}: OfficialLibraryQuery) =>
  get<LibraryAsset[]>(api`/ai-tools/${id}/library`, { source, page, size, keyword, mime })

/** A person's own uploads, whatever their moderation state. */
export const getUserLibrary = ({ id, page, size, name, category }: UserLibraryQuery) =>
  get<FileRecord[]>('/files/me', { id, page, size, name, category })

export const getFileById = (id: RecordId) => get<FileRecord>(api`/files/${id}`)

export const deleteFileById = (id: RecordId) => del(api`/files/${id}`)
