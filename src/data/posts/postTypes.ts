import type { RecordId } from '#/core/normalizeIdText'
import type { LocaleMap } from '#/core/language/pickLocalizedText'

/** One file of a post. Endpoints spell its addresses differently: read them with `postMedia.ts`. */
export interface MediaFile {
  id?: RecordId
  fileURL?: string
  url?: string
  fileUrl?: string
  coverURL?: string
  coverUrl?: string
  thumbnailURL?: string
  mimeType?: string
  fileName?: string
  fileSize?: number
  duration?: number
}

/** Any record with media: drama episodes carry bare ids of stored files in place of entries. */
export interface WithMedia {
  mediaFiles?: (MediaFile | RecordId)[] | null
}

export interface PostAuthor {
  id?: RecordId
  username?: string
  nickname?: string
  avatar?: string
  /** The viewer follows this person. */
  isFollowing?: boolean
}

export interface CommunityTag {
  id?: RecordId
  name?: string
  displayName?: LocaleMap | null
  description?: LocaleMap | null
  summary?: string
  image?: string
  postsCount?: number
  totalViews?: number
  /** "drama" marks the tag that holds a short drama series together. */
  scope?: string
  createdBy?: RecordId
  userID?: RecordId
  userId?: RecordId
  label?: string
  value?: RecordId
}

/** A published post. Which fields are there depends on the list that brought it. */
export interface CommunityPost extends WithMedia {
  id?: RecordId
  title?: string
  subtitle?: string
  description?: string
  caption?: string
  content?: string
  contentType?: string
  /** "private" in any letter case; all else is public. */
  visibility?: string
  /** "transcoding" while an uploaded video is still being processed. */
  status?: string
  fileURL?: string
  duration?: string

  author?: PostAuthor | null
  user?: PostAuthor | null
  authorId?: RecordId
  userId?: RecordId
  userID?: RecordId
  creatorId?: RecordId
  userAvatar?: string
  avatar?: string

  /** Whole records, or only their names. */
  tags?: (CommunityTag | string)[] | null
  tagIDs?: RecordId[]

  likesCount?: number
  commentsCount?: number
  favoritesCount?: number
  sharesCount?: number
  viewsCount?: number
  hotScore?: number
  isLiked?: boolean
  isFavorited?: boolean
  createdAt?: string

  toolID?: RecordId
  toolId?: RecordId
  aiToolId?: RecordId
  aiToolID?: RecordId
  toolName?: string
  toolDisplayName?: LocaleMap | null
  generation?: { id?: RecordId; toolID?: RecordId; aiTool?: { id?: RecordId } | null } | null
  generationID?: RecordId
  prompt?: string
  episodeNumber?: RecordId
  episode_number?: RecordId
}

type RuleSection = { id?: RecordId; title?: string; content?: string }
type ByLocale<T> = Partial<Record<string, T[]>>

export interface Competition {
  id?: RecordId
  /** The tag that enters a post into it. */
  hashtagId?: RecordId
  title?: string
  description?: string
  coverImageUrlH5?: string
  coverImageUrlPc?: string
  startAt?: string
  endAt?: string
  /** "ended" closes it to new entries. */
  status?: string
  participantCount?: number
  prizeTiers?: { prizeValue?: number }[]
  sections?: ByLocale<RuleSection>
  rankingRules?: ByLocale<RuleSection>
  formulaItems?: ByLocale<string | { title?: string; content?: string; text?: string }>
}

export interface CompetitionEntry extends WithMedia {
  id?: RecordId
  /** The post behind the entry; viewers open it. */
  refPostId?: RecordId
  userId?: RecordId
  userNickname?: string
  userAvatar?: string
  title?: string
  description?: string
  competitionTitle?: string
  competitionName?: string
  hotScore?: number
  likeCount?: number
  favoriteCount?: number
  rank?: number
  imageUrl?: string
  refPostCoverUrl?: string
}
