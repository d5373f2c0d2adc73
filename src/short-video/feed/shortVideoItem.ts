import { formatUrl } from '#/core/addresses/formatUrl'
import { parseCount } from '#/core/format/formatCount'
import { isRecord } from '#/core/isRecord'
import type { MediaKind } from '#/core/mediaTypes'
import { normalizeIdText } from '#/core/normalizeIdText'
import { postAuthor } from '#/data/posts/postAuthor'
import {
  communityPostMediaUrls,
  displayMediaKindFromPost,
  resolveCommunityPostMediaList,
} from '#/data/posts/postMedia'
import type { CommunityPost, CommunityTag } from '#/data/posts/postTypes'

/** What a slide of the vertical players shows, whichever list it comes from. */
export interface ShortVideoFeedItem {
  id: string
  videoSrc: string
  /** Stands for a sound, which has no picture of its own. */
  cover?: string
  mediaType: MediaKind
  /** The bold line above the caption. */
  authorNickname: string
  caption: string
  /** Candidates for the title under which the clip is reported. */
  title: string
  likes: number
  favorites: number
  comments: number
  isLiked: boolean
  isFavorited: boolean
  toolId: string | null
  generationId?: string
  /** Absent where nobody stands behind the slide: then it has no picture, name or tags. */
  author?: SlideAuthor
  tags: string[]
  episodeNumber?: number
  /** The series that the clip belongs to. */
  dramaTagId?: string
}

interface SlideAuthor {
  /** "" for somebody whose page cannot be opened. */
  id: string
  name: string
  username: string
  avatar: string
  isFollowing: boolean
}

const firstText = (...values: unknown[]) =>
  String(values.find((value) => value !== undefined && value !== null && value !== '') ?? '')

const countOf = (value: unknown) =>
  Math.max(0, typeof value === 'string' ? parseCount(value) : Math.trunc(Number(value) || 0))

function readAuthor(post: CommunityPost, position: number): SlideAuthor {
  const { author, user } = post
  const nickname = author?.nickname?.trim() || user?.nickname?.trim()
  const username = author?.username?.trim() || user?.username?.trim()
  const name = nickname || username || `User${position + 1}`
  return {
    id: postAuthor(post).id,
    name,
    username: username || name,
    avatar: author?.avatar || user?.avatar || '',
    isFollowing: Boolean(author?.isFollowing),
  }
}

const isTag = (tag: unknown): tag is CommunityTag => isRecord(tag)

function readTags({ tags }: CommunityPost, locale: string): string[] {
  return (tags ?? [])
    .map((tag) => {
      if (!isTag(tag)) return typeof tag === 'string' ? tag.trim() : ''
      return tag.displayName?.[locale]?.trim() || firstText(tag.name, tag.label).trim()
    })
    .filter(Boolean)
}

const readDrama = ({ tags }: CommunityPost) =>
  (tags ?? []).filter(isTag).find(({ scope }) => scope === 'drama')?.id

function readMedia(post: CommunityPost) {
  const [file] = resolveCommunityPostMediaList(post)
  const { src, cover } = file ? communityPostMediaUrls(file) : {}
  const first: unknown = post.mediaFiles?.[0]
  const given = isRecord(first) ? first.fileURL : post.fileURL
  return { src: src || formatUrl(firstText(given).trim()), cover }
}

/** `position` is the place in the list, which names those who have no name. */
export function mapPostToShortVideoFeedItem(
  post: CommunityPost,
  position: number,
  locale: string,
): ShortVideoFeedItem {
  const { generation } = post
  const author = readAuthor(post, position)
  const media = readMedia(post)
  const mediaType = displayMediaKindFromPost(post)
  const episode = Number(post.episodeNumber ?? post.episode_number)
  const tool =
    normalizeIdText(generation?.toolID) ||
    normalizeIdText(generation?.aiTool?.id) ||
    normalizeIdText(post.toolID ?? post.toolId ?? post.aiToolId ?? post.aiToolID)
  return {
    id: normalizeIdText(post.id) || `sv-api-${position}`,
    videoSrc: media.src,
    cover: mediaType === 'audio' ? media.cover : undefined,
    mediaType,
    authorNickname: author.name,
    caption: firstText(post.content, post.caption, post.description, post.subtitle, post.title),
    title: firstText(post.title, post.subtitle, post.caption, post.content),
    likes: countOf(post.likesCount),
    favorites: countOf(post.favoritesCount),
    comments: countOf(post.commentsCount),
    isLiked: Boolean(post.isLiked),
    isFavorited: Boolean(post.isFavorited),
    toolId: tool || null,
    generationId: normalizeIdText(generation?.id) || undefined,
    author,
    tags: readTags(post, locale),
    episodeNumber: Number.isFinite(episode) && episode > 0 ? episode : undefined,
    dramaTagId: normalizeIdText(readDrama(post)) || undefined,
  }
}
