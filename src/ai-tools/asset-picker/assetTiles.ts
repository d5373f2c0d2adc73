import { formatUrl } from '#/core/addresses/formatUrl'
import type { MediaKind } from '#/core/mediaTypes'
import { idOf, normalizeIdText } from '#/core/normalizeIdText'
import type { FileRecord, LibraryAsset } from '#/data/files/fileTypes'
import type { MediaUploadItem } from '#/data/files/mediaUploadItem'

/** The kinds that the library and the person's uploads are listed by. */
export type AssetKind = 'image' | 'video'

/** "waiting" is "preparing" that takes long; "passed" is ready, and says so for a moment. */
type ProcessingStatus = 'uploading' | 'preparing' | 'waiting' | 'passed' | 'rejected'

export interface AssetPickerItem {
  /** Tells tiles apart: an asset of the library and an upload may have the same id. */
  key: string
  /** The stored upload, which alone is moderated and can be deleted. */
  fileId?: string
  /** Absolute. */
  fileURL: string
  contentType: MediaKind
  tag?: string
  /** None when it can be used. */
  processingStatus?: ProcessingStatus
  moderationReason?: string
}

/** Addresses tell as well: a field knows its files by nothing else. */
export const isSameAsset = (one: AssetPickerItem, other: AssetPickerItem) =>
  one.key === other.key || one.fileURL === other.fileURL

/** A file that the field held when the picker was opened. */
export const valueTile = ({ fileURL, mediaType }: MediaUploadItem): AssetPickerItem => ({
  key: fileURL,
  fileURL: formatUrl(fileURL),
  contentType: mediaType,
})

function assetKind(mimeType: string | undefined, asked: AssetKind): AssetKind {
  if (!mimeType) return asked
  return mimeType.includes('video') ? 'video' : 'image'
}

export function libraryTile(
  { id, url, mime }: LibraryAsset,
  place: number,
  asked: AssetKind,
  tag: string,
): AssetPickerItem {
  return {
    key: `official-${normalizeIdText(id) || `#${place}`}`,
    fileURL: formatUrl(url),
    contentType: assetKind(mime, asked),
    tag,
  }
}

export const isRefused = ({ moderationStatus }: FileRecord) =>
  moderationStatus === 'rejected' || moderationStatus === 'failed'

const uploadKey = (fileId: string, otherwise: string | number) => `upload-${fileId || otherwise}`

/** One of the person's earlier uploads. Videos are served as mp4, whatever they were stored as. */
export function storedTile(record: FileRecord, place: number, asked: AssetKind): AssetPickerItem {
  const fileId = idOf(record)
  return {
    key: uploadKey(fileId, `#${place}`),
    fileId,
    fileURL: formatUrl(record.fileURL?.replace(/\.webm(?=$|[?#])/i, '.mp4')),
    contentType: assetKind(record.mimeType, asked),
    processingStatus: isRefused(record)
      ? 'rejected'
      : record.moderationStatus === 'pending'
        ? 'preparing'
        : undefined,
    moderationReason: record.moderationReason,
  }
}

/** What has just been uploaded: it waits for its approval even if the answer has one. */
export function uploadedTile(record: FileRecord, contentType: AssetKind): AssetPickerItem {
  const fileId = normalizeIdText(record.fileId) || idOf(record)
  const fileURL = formatUrl(record.fileURL)
  // Without an id nobody can be asked for the approval, which not every backend gives.
  const isWaiting = Boolean(fileId || record.moderationStatus)
  return {
    key: uploadKey(fileId, fileURL),
    fileId,
    fileURL,
    contentType,
    processingStatus: isRefused(record) ? 'rejected' : isWaiting ? 'preparing' : undefined,
    moderationReason: record.moderationReason,
  }
}
