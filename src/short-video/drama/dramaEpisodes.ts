import { clientMeta, isFullPage, type ApiResponse } from '#/core/http/apiResponse'
import { isRecord } from '#/core/isRecord'
import type { RecordId } from '#/core/normalizeIdText'
import { mergeById } from '#/core/requests/mergeById'
import { getFileById } from '#/data/files/fileApi'
import { getDramaEpisodes } from '#/data/homepage/homepageApi'
import type { CommunityPost, MediaFile } from '#/data/posts/postTypes'
import type { ShortVideoFeedItem } from '#/short-video/feed/shortVideoItem'

const PAGE_SIZE = 50

/** A whole series. What has come stays when a later page fails. */
export async function loadAllDramaEpisodes(
  dramaTagId: string,
  signal?: AbortSignal,
): Promise<ApiResponse<CommunityPost[]>> {
  const episodes: CommunityPost[] = []
  for (let page = 1; ; page++) {
    const answer = await getDramaEpisodes(dramaTagId, { page, size: PAGE_SIZE }, { signal })
    const { success, data, meta } = answer
    if (!success && !episodes.length) return answer
    const rows = (success && data) || []
    // A backend that repeats itself would be asked for ever.
    const hasNews = mergeById(episodes, rows) !== episodes
    if (hasNews) episodes.push(...rows)
    const hasMore = meta?.pagination?.has_next ?? isFullPage(answer, PAGE_SIZE)
    if (signal?.aborted || !hasNews || !hasMore) {
      const pagination = { has_next: false }
      return { success: true, data: episodes, meta: { ...clientMeta(), pagination } }
    }
  }
}

const isVideoPost = ({ contentType, mediaFiles }: CommunityPost) => {
  if (contentType?.trim().toLowerCase() === 'video') return true
  const [first] = mediaFiles ?? []
  // A bare id: only videos come like that.
  if (!isRecord(first)) return first !== undefined && first !== null
  return /^video\//i.test(String(first.mimeType ?? ''))
}

async function findFile(id: string): Promise<MediaFile | null> {
  const { success, data: file } = await getFileById(id)
  const fileURL = file?.fileURL ?? file?.url ?? file?.fileUrl ?? ''
  if (!success || !file || !fileURL.trim()) return null
  return {
    id: file.id ?? id,
    fileURL,
    coverURL: file.coverURL ?? file.coverUrl ?? file.thumbnailURL ?? '',
    mimeType: file.mimeType ?? 'video/mp4',
  }
}

/** The episodes that can be played. Some come with the ids of their files only, which are looked up. */
export async function resolveEpisodeMediaFiles(posts: CommunityPost[]): Promise<CommunityPost[]> {
  const found = new Map<string, Promise<MediaFile | null>>()
  const fileOf = (entry: MediaFile | RecordId) => {
    if (isRecord(entry)) return entry as MediaFile
    const id = String(entry ?? '').trim()
    if (!id) return null
    if (!found.has(id)) found.set(id, findFile(id))
    return found.get(id)!
  }

  const resolved = await Promise.all(
    posts.filter(isVideoPost).map(async (post) => {
      if (!post.mediaFiles?.length || isRecord(post.mediaFiles[0])) return post
      const files = await Promise.all(post.mediaFiles.map(fileOf))
      return { ...post, mediaFiles: files.filter((file) => file !== null) }
    }),
  )
  return resolved.filter(({ mediaFiles }) => mediaFiles?.length !== 0)
}

export const sortEpisodesByNumber = (items: ShortVideoFeedItem[]) =>
  [...items].sort((a, b) => (a.episodeNumber ?? 0) - (b.episodeNumber ?? 0))

interface Wanted {
  /** The first one unless given. */
  episodeNumber?: number
  /** It was opened from the episode before, which is shown when there is no next one. */
  isNext: boolean
}

/** The episode to open, and whether it is the one before the one that was asked for. */
export function chooseEpisode(sorted: ShortVideoFeedItem[], { episodeNumber, isNext }: Wanted) {
  if (episodeNumber === undefined) return { episode: sorted[0], isFallback: false }
  const find = (wanted: number) => sorted.find((item) => item.episodeNumber === wanted)
  const exact = find(episodeNumber)
  if (exact || !isNext) return { episode: exact, isFallback: false }
  return { episode: find(episodeNumber - 1), isFallback: true }
}
