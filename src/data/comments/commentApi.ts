import { api } from '#/core/addresses/apiPath'
import { get, post, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import type { PostAuthor } from '#/data/posts/postTypes'

interface CommentAuthor extends PostAuthor {
  /** A country code. */
  preferredCountry?: string
}

/** A comment as the backend sends it; which fields are there depends on the list. */
export interface CommunityComment {
  id?: RecordId | null
  content?: string
  author?: CommentAuthor | null
  user?: CommentAuthor | null
  userID?: RecordId | null
  userId?: RecordId | null
  authorId?: RecordId | null
  createdAt?: string
  likesCount?: number
  isLiked?: boolean
  /** All that the server holds, not only those that came along. */
  repliesCount?: number | string
  replies?: CommunityComment[] | null
  children?: CommunityComment[] | null
  replyList?: CommunityComment[] | null
  subComments?: CommunityComment[] | null
  /** In lists that are not nested. */
  parentCommentID?: RecordId | null
}

interface CommentCreateRequest {
  content: string
  postID: RecordId
  userID: RecordId
  parentCommentID?: string
}

export function buildCreatePostCommentParams(
  postID: RecordId,
  userID: RecordId,
  content: string,
  parentCommentId?: RecordId | null,
): CommentCreateRequest {
  const parentCommentID = String(parentCommentId ?? '').trim()
  return { content: content.trim(), postID, userID, ...(parentCommentID && { parentCommentID }) }
}

export const getPostComments = (postId: RecordId, query: Query) =>
  get<CommunityComment[]>(api`/posts/${postId}/comments`, query)

/** Some backends answer without the new comment. */
export const createPostComment = (postId: RecordId, body: CommentCreateRequest) =>
  post<CommunityComment>(api`/posts/${postId}/comment`, body)

export const likeComment = (id: RecordId) => post(api`/comments/${id}/like`)
export const unlikeComment = (id: RecordId) => post(api`/comments/${id}/unlike`)
