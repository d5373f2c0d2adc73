import { formatCount } from '#/core/format/formatCount'
import { timeAgo } from '#/core/format/timeAgo'
import { isRecord } from '#/core/isRecord'
import { idOf, normalizeIdText, type RecordId } from '#/core/normalizeIdText'
import type { SessionUser } from '#/core/session/useUserStore'
import type { CommunityComment } from '#/data/comments/commentApi'
import {
  resolveUserAvatar,
  resolveUserCommentAvatar,
  resolveUserCommentDisplayName,
} from '#/ui/people/userDisplay'
import type { CommentTimeLabels } from './useCommentLabels'

/** A comment as it is shown. */
export interface CommentItem {
  id: string
  /** The server has told no id: nothing can be sent about this comment before the next load. */
  isLocal?: boolean
  /** Written here, and not yet met on a page of the server's: such replies stand behind all others. */
  isAdded?: boolean
  authorId: string
  author: string
  avatar: string
  content: string
  time: string
  location: string
  likes: string
  isLiked: boolean
  isPostAuthor: boolean
  replies: CommentItem[]
  /** All that the server holds, not only those at hand. */
  replyCount: number
}

export interface CommentMapContext {
  viewer?: SessionUser | null
  /** Works of the wall have none. */
  postAuthorId?: RecordId | null
}

const timeOf = ({ createdAt }: CommunityComment) => new Date(createdAt ?? '').getTime() || 0

/** "" where the record does not say. */
export const authorIdOf = ({ author, user, ...ids }: CommunityComment) =>
  idOf(author ?? user) || normalizeIdText(ids.userID ?? ids.userId ?? ids.authorId)

function ageLabel(createdAt: string | undefined, labels: CommentTimeLabels): string {
  if (!createdAt) return labels.justNow
  const ago = timeAgo(createdAt)
  if (!ago) return String(createdAt)
  return ago.count ? labels[`${ago.unit}Ago`](ago.count) : labels.justNow
}

export function mapCommentItem(
  record: CommunityComment,
  position: number,
  labels: CommentTimeLabels,
  { viewer, postAuthorId }: CommentMapContext = {},
): CommentItem {
  const person = record.author ?? record.user
  const authorId = authorIdOf(record)
  const isViewer = authorId !== '' && authorId === idOf(viewer)
  const nested = [record.replies, record.children, record.replyList, record.subComments]
  const replies = mapCommentList(nested.find(Array.isArray) ?? [], labels, {
    viewer,
    postAuthorId,
  })
  return {
    id: String(record.id ?? `comment-${position}`),
    isLocal: record.id == null,
    authorId,
    author: isViewer
      ? resolveUserCommentDisplayName(viewer)
      : person?.username || person?.nickname || 'User',
    avatar: isViewer
      ? resolveUserCommentAvatar(viewer)
      : resolveUserAvatar(person?.avatar, person?.nickname || person?.username),
    content: record.content || '',
    time: ageLabel(record.createdAt, labels),
    location: String(person?.preferredCountry ?? '').trim(),
    likes: formatCount(record.likesCount),
    isLiked: Boolean(record.isLiked),
    isPostAuthor: authorId !== '' && authorId === String(postAuthorId ?? '').trim(),
    replies,
    replyCount: Math.max(Number(record.repliesCount) || 0, replies.length),
  }
}

/** Oldest first; of the same moment by id, so that the order is the same at every visit. */
export const mapCommentList = (
  records: CommunityComment[],
  labels: CommentTimeLabels,
  context?: CommentMapContext,
): CommentItem[] =>
  records
    .filter(isRecord)
    .sort((a, b) => timeOf(a) - timeOf(b) || String(a.id ?? '').localeCompare(String(b.id ?? '')))
    .map((record, position) => mapCommentItem(record, position, labels, context))
