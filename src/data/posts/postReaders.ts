import { isRecord } from '#/core/isRecord'
import { normalizeIdText, type RecordId } from '#/core/normalizeIdText'
import { listReader, readLocaleMap, readText, recordReader } from '#/core/readRecord'
import type {
  CommunityPost,
  CommunityTag,
  Competition,
  CompetitionEntry,
  MediaFile,
  PostAuthor,
} from './postTypes'

export const readPerson = recordReader<PostAuthor>({
  texts: ['username', 'nickname'],
  addresses: ['avatar'],
})

export const readMediaFile = recordReader<MediaFile>({
  texts: ['mimeType', 'fileName'],
  addresses: ['fileURL', 'url', 'fileUrl', 'coverURL', 'coverUrl', 'thumbnailURL'],
})

const readFileOrId = (value: unknown): MediaFile | RecordId | undefined =>
  isRecord(value) ? readMediaFile(value) : normalizeIdText(value) || undefined

export const readTag = recordReader<CommunityTag>({
  texts: ['name', 'summary', 'scope', 'label'],
  addresses: ['image'],
  counts: ['postsCount', 'totalViews'],
  others: { displayName: readLocaleMap, description: readLocaleMap },
})

export const readPost = recordReader<CommunityPost>({
  texts: [
    'title',
    'subtitle',
    'description',
    'caption',
    'content',
    'contentType',
    'visibility',
    'status',
    'duration',
    'createdAt',
    'toolName',
    'prompt',
  ],
  addresses: ['fileURL', 'userAvatar', 'avatar'],
  counts: [
    'likesCount',
    'commentsCount',
    'favoritesCount',
    'sharesCount',
    'viewsCount',
    'hotScore',
  ],
  others: {
    toolDisplayName: readLocaleMap,
    author: readPerson,
    user: readPerson,
    tags: listReader((tag) => (isRecord(tag) ? readTag(tag) : readText(tag))),
    mediaFiles: listReader(readFileOrId),
  },
})
export const readPosts = listReader(readPost)

export const readCompetition = recordReader<Competition>({
  texts: ['title', 'description', 'startAt', 'endAt', 'status'],
  addresses: ['coverImageUrlH5', 'coverImageUrlPc'],
  counts: ['participantCount'],
  others: { prizeTiers: listReader(recordReader({ counts: ['prizeValue'] })) },
})

export const readCompetitionEntries = listReader(
  recordReader<CompetitionEntry>({
    texts: ['userNickname', 'title', 'description', 'competitionTitle', 'competitionName'],
    addresses: ['userAvatar', 'imageUrl', 'refPostCoverUrl'],
    counts: ['hotScore', 'likeCount', 'favoriteCount', 'rank'],
    others: { mediaFiles: listReader(readFileOrId) },
  }),
)
