import { api } from '#/core/addresses/apiPath'
import { getAs, postAs } from '#/core/http/getAs'
import { post, type CallOptions, type Query } from '#/core/http/http'
import type { RecordId } from '#/core/normalizeIdText'
import { listReader, recordReader, type Reader } from '#/core/readRecord'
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
  /** A text has been made readable already: "1.2k". */
  likesCount?: number | string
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

const readAuthor = recordReader<CommentAuthor>({
  texts: ['username', 'nickname', 'preferredCountry'],
  addresses: ['avatar'],
})

// By functions of their own: answers are comments again.
const readAnswers = (value: unknown) => readComments(value)
const readComment = recordReader<CommunityComment>({
  texts: ['content', 'createdAt'],
  counts: ['repliesCount'],
  others: {
    author: readAuthor,
    user: readAuthor,
    replies: readAnswers,
    children: readAnswers,
    replyList: readAnswers,
    subComments: readAnswers,
  },
})
const readComments: Reader<CommunityComment[]> = listReader(readComment)

/** A list of comments, on whatever they are. */
export const getComments = (url: string | null, query: Query, options?: CallOptions) =>
  getAs(readComments, url, query, options)

/** Some backends answer without the new comment. */
export const sendComment = (url: string | null, body: object) => postAs(readComment, url, body)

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
  getComments(api`/posts/${postId}/comments`, query)

export const createPostComment = (postId: RecordId, body: CommentCreateRequest) =>
  sendComment(api`/posts/${postId}/comment`, body)

export const likeComment = (id: RecordId) => post(api`/comments/${id}/like`)
export const unlikeComment = (id: RecordId) => post(api`/comments/${id}/unlike`)
