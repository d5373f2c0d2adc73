import type { MediaKind } from '#/core/mediaTypes'
import type { RecordId } from '#/core/normalizeIdText'
import type { FileModerationStatus } from './fileTypes'

/** A file in the lists from which people generate and publish. */
export interface MediaUploadItem {
  fileURL: string
  fileName: string
  mimeType: string
  mediaType: MediaKind
  /** The stored file. Only an upload has one, and only an upload is moderated. */
  id?: RecordId
  moderationStatus?: FileModerationStatus
  moderationReason?: string
}

const namesAndTypes = {
  video: ['video.mp4', 'video/mp4'],
  image: ['image.jpg', 'image/jpeg'],
} as const

/** A file that is already online, under a name of its kind such as "generated-video.mp4". */
export function onlineMediaItem(
  fileURL: string,
  mediaType: 'video' | 'image',
  origin: 'generated' | 'published',
): MediaUploadItem {
  const [name, mimeType] = namesAndTypes[mediaType]
  return { fileURL, fileName: `${origin}-${name}`, mimeType, mediaType }
}

function fileNameOf(address: string, kind: MediaKind) {
  try {
    const { pathname } = new URL(address, 'https://files.invalid')
    const name = decodeURIComponent(pathname.slice(pathname.lastIndexOf('/') + 1))
    if (name) return name
  } catch {
    // An address that can't be read names no file either.
  }
  return `${kind}-${Date.now()}`
}

/** A file of which nothing but its address and kind is known. */
export const mediaItemAt = (fileURL: string, mediaType: MediaKind): MediaUploadItem => ({
  fileURL,
  fileName: fileNameOf(fileURL, mediaType),
  mimeType: `${mediaType}/*`,
  mediaType,
})

/** The item of an address that a link to the publish page carries. */
export const buildUploadItemFromPresetUrl = (url: string, kind: 'video' | 'image') =>
  onlineMediaItem(url, kind, 'published')
