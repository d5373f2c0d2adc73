import { formatUrl } from '#/core/addresses/formatUrl'
import { isRecord } from '#/core/isRecord'
import { guessMimeTypeFromUrl, mediaKindFromContentType, type MediaKind } from '#/core/mediaTypes'
import { trimmedText } from '#/core/readRecord'
import type { MediaFile, WithMedia } from './postTypes'

const firstText = (...values: unknown[]) => values.map(trimmedText).find(Boolean) ?? ''

const isEntry = (file: unknown): file is MediaFile => isRecord(file)

/** The addresses of a file and its cover, either of them "" when there is none. */
export const communityPostMediaUrls = (file: MediaFile) => ({
  src: formatUrl(firstText(file.fileURL, file.url, file.fileUrl)),
  cover: formatUrl(firstText(file.coverURL, file.coverUrl, file.thumbnailURL)),
})

/** The files that can be shown, each once. */
export function resolveCommunityPostMediaList({ mediaFiles }: WithMedia): MediaFile[] {
  if (!Array.isArray(mediaFiles) || !isEntry(mediaFiles[0])) return []
  const seen = new Set<string>()
  return mediaFiles.filter(isEntry).filter((file) => {
    const { src, cover } = communityPostMediaUrls(file)
    const key = `${file.id ?? ''}|${src}|${cover}`
    return (src || cover) && !seen.has(key) && seen.add(key)
  })
}

function mimeTypeOf(file: MediaFile): string {
  const { src, cover } = communityPostMediaUrls(file)
  return firstText(file.mimeType) || guessMimeTypeFromUrl(src) || guessMimeTypeFromUrl(cover)
}

/** "" for a post without media, or when nothing tells. */
export function primaryMediaMimeTypeForPreview(post: WithMedia): string {
  const [file] = resolveCommunityPostMediaList(post)
  return file ? mimeTypeOf(file) : ''
}

export const isImagePreviewMime = (mime: string) => /^\s*image(\/|\s*$)/i.test(mime)

/** The pictures of a post; clips and sounds are no part of a carousel. */
export const pictureUrlsOf = (post: WithMedia) =>
  resolveCommunityPostMediaList(post).flatMap((file) => {
    const [mime, { src }] = [mimeTypeOf(file), communityPostMediaUrls(file)]
    return src && (!mime || isImagePreviewMime(mime)) ? [src] : []
  })

/** What cannot be told is drawn as a picture. */
export function displayMediaKindFromMime(mime: string): MediaKind {
  const kind = mediaKindFromContentType(mime)
  return kind === 'unknown' ? 'image' : kind
}

export const displayMediaKindFromMediaFile = (file: MediaFile) =>
  displayMediaKindFromMime(mimeTypeOf(file))

export const displayMediaKindFromPost = (post: WithMedia) =>
  displayMediaKindFromMime(primaryMediaMimeTypeForPreview(post))

/** Sounds are drawn as their cover. */
export const bpMediaDisplayType = (kind: MediaKind) => (kind === 'video' ? 'video' : 'image')

/** Puts loose fields into the form that the functions above read. */
export function mediaPostShapeFromPrimaryFields(
  url?: string | null,
  cover?: string | null,
  mimeType?: string | null,
): { mediaFiles: MediaFile[] } {
  const [coverURL, type] = [firstText(cover), firstText(mimeType)]
  const fileURL = firstText(url) || coverURL
  if (!fileURL) return { mediaFiles: [] }
  const file: MediaFile = { fileURL }
  if (coverURL && coverURL !== fileURL) file.coverURL = coverURL
  if (type) file.mimeType = type
  return { mediaFiles: [file] }
}
