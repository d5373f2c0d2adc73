import { guessMimeTypeFromUrl } from '#/core/mediaTypes'
import { mediaPostShapeFromPrimaryFields, resolveCommunityPostMediaList } from './postMedia'
import type { CommunityPost, CompetitionEntry, MediaFile } from './postTypes'

/** The entry's own files, else its picture, else the cover of the post behind it. */
export function getCompetitionEntryEffectiveMediaFiles(entry: CompetitionEntry): MediaFile[] {
  const files = resolveCommunityPostMediaList(entry)
  if (files.length) return files
  const { imageUrl, refPostCoverUrl } = entry
  const url = imageUrl?.trim() || refPostCoverUrl?.trim() || ''
  return mediaPostShapeFromPrimaryFields(url, refPostCoverUrl, guessMimeTypeFromUrl(url)).mediaFiles
}

/** A competition entry as the post that viewers page through. */
export function competitionEntryToVideoFeedRaw(entry: CompetitionEntry): CommunityPost {
  const { userId, userNickname, title, description } = entry
  return {
    id: String(entry.refPostId || (entry.id ?? '')),
    title,
    description,
    caption: title,
    content: description || title,
    likesCount: entry.likeCount,
    favoritesCount: entry.favoriteCount,
    commentsCount: 0,
    sharesCount: 0,
    author: { id: userId, nickname: userNickname, username: userNickname },
    user: { id: userId, nickname: userNickname },
    userId,
    mediaFiles: getCompetitionEntryEffectiveMediaFiles(entry),
  }
}
