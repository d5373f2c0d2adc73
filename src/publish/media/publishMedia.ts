import { guessMimeTypeFromUrl } from '#/core/mediaTypes'
import { normalizeIdText } from '#/core/normalizeIdText'
import { settings } from '#/core/settings'
import type { FileModerationStatus, FileRecord } from '#/data/files/fileTypes'
import { buildUploadItemFromPresetUrl, type MediaUploadItem } from '#/data/files/mediaUploadItem'
import { communityPostMediaUrls, resolveCommunityPostMediaList } from '#/data/posts/postMedia'
import type { CommunityPost } from '#/data/posts/postTypes'

export const PUBLISH_UPLOAD_LIMITS = {
  /** Of any file, videos included. */
  maxImageSizeMb: settings.publishUploadMb,
  maxImageCount: 20,
}

export const PUBLISH_MEDIA_REJECTED_MESSAGE = '审核未通过，请更换媒体后重试'
export const PUBLISH_MEDIA_MIX_MESSAGE = `图片最多支持 ${PUBLISH_UPLOAD_LIMITS.maxImageCount} 张，视频仅支持 1 个，不能混合上传`

/** An upload's answer names the stored file in one of two ways. */
export const uploadedFileId = ({ fileId, id }: FileRecord) =>
  normalizeIdText(fileId) || normalizeIdText(id) || undefined

export const getPublishMediaKey = ({ id, fileURL }: MediaUploadItem) =>
  id ? `id-${id}` : `url-${fileURL}`

export const isModerationRefused = (status?: FileModerationStatus) =>
  status === 'rejected' || status === 'failed'

export const refusalOf = ({ moderationReason }: Pick<FileRecord, 'moderationReason'>) =>
  moderationReason || PUBLISH_MEDIA_REJECTED_MESSAGE

/** Only what has no stored file was looked at before. */
export const withPendingModeration = (item: MediaUploadItem): MediaUploadItem =>
  item.id && !item.moderationStatus ? { ...item, moderationStatus: 'pending' } : item

/** Why a file can't join the others of a post, which has pictures or one video; "" when it can. */
export function mixMessage(others: { isVideo: boolean }[], isVideo: boolean): string {
  if (others.some((other) => other.isVideo)) return '已上传视频后不能继续添加图片'
  return isVideo && others.length ? '已上传图片后不能继续添加视频' : ''
}

export const isVideoFile = ({ type }: File) => type.startsWith('video/')
const isMediaFile = ({ type }: File) => /^(image|video)\//.test(type)

/**
 * Which of the chosen files may go up, and why not all of them. Those on their way count like those
 * that have arrived.
 */
export function preparePublishFiles(files: File[], items: MediaUploadItem[], running: File[]) {
  const video = files.find(isVideoFile)
  const others = [
    ...items.map(({ mediaType }) => ({ isVideo: mediaType === 'video' })),
    ...running.map((file) => ({ isVideo: isVideoFile(file) })),
  ]
  const refusal = mixMessage(others, Boolean(video))
  if (refusal) return { files: [], message: refusal }
  if (!video) return { files: files.filter(isMediaFile), message: '' }
  const isMixed = files.filter(isMediaFile).length > 1
  return { files: [video], message: isMixed ? PUBLISH_MEDIA_MIX_MESSAGE : '' }
}

/** Puts one item right before another. */
export function moveMediaItem(items: MediaUploadItem[], sourceKey: string, targetKey: string) {
  const source = items.find((item) => getPublishMediaKey(item) === sourceKey)
  const rest = items.filter((item) => item !== source)
  const place = rest.findIndex((item) => getPublishMediaKey(item) === targetKey)
  if (!source || place < 0) return items
  return [...rest.slice(0, place), source, ...rest.slice(place)]
}

/** The media of a published post; covers without a file are left out. */
export function resolvePublishPostMediaList(post: CommunityPost): MediaUploadItem[] {
  const isVideoPost = post.contentType?.toLowerCase() === 'video'
  return resolveCommunityPostMediaList(post).flatMap((file) => {
    const { src } = communityPostMediaUrls(file)
    if (!src) return []
    const mimeType = file.mimeType?.trim() || guessMimeTypeFromUrl(src)
    const kind = isVideoPost || mimeType.startsWith('video/') ? 'video' : 'image'
    const item = buildUploadItemFromPresetUrl(src, kind)
    return {
      ...item,
      fileName: file.fileName || item.fileName,
      mimeType: mimeType || item.mimeType,
    }
  })
}
