import { formatCount } from '#/core/format/formatCount'
import { normalizeIdText, type RecordId } from '#/core/normalizeIdText'
import { readCount } from '#/core/readRecord'
import { optimistic, useSendingTest } from '#/core/requests/optimistic'
import {
  buildCreatePostCommentParams,
  createPostComment,
  getPostComments,
  likeComment,
  unlikeComment,
} from '#/data/comments/commentApi'
import type { CommentItem } from './commentItem'
import { createOnce } from './createOnce'
import { findCommentInTree, updateCommentLikeInTree } from './commentTree'
import { REPLIES_PER_PAGE } from './useCommentList'
import { useCommentThread, type CommentSource, type CommentThreadOptions } from './useCommentThread'

const oldestFirst = { sortBy: 'created_at', sortOrder: 'ASC' }
const newestFirst = { ...oldestFirst, sortOrder: 'DESC' }

const postComments: CommentSource = {
  load: (postId) =>
    getPostComments(postId, {
      page: 1,
      size: 10,
      topLevelOnly: true,
      includeReplies: true,
      ...oldestFirst,
    }),
  loadReplies: (postId, parentCommentID, page) =>
    getPostComments(postId, {
      parentCommentID,
      page,
      size: REPLIES_PER_PAGE,
      ...oldestFirst,
    }),
  create: (postId, userId, text, parentId) =>
    createOnce({
      subject: `post ${postId}`,
      ...{ userId, text, parentId },
      send: () =>
        createPostComment(postId, buildCreatePostCommentParams(postId, userId, text, parentId)),
      loadNewest: () =>
        getPostComments(postId, {
          ...(parentId ? { parentCommentID: parentId } : { topLevelOnly: true }),
          page: 1,
          size: 10,
          ...newestFirst,
        }),
    }),
}

export interface PostCommentThreadOptions extends CommentThreadOptions {
  postId?: RecordId | null
  postAuthorId?: RecordId | null
}

export type PostCommentThreadState = ReturnType<typeof usePostCommentThread>

/** The oldest comments under a post, with their replies and likes. */
export function usePostCommentThread({
  postId: id,
  postAuthorId,
  ...options
}: PostCommentThreadOptions) {
  const postId = normalizeIdText(id)
  const { changeComments, ...thread } = useCommentThread(
    postComments,
    postId,
    postAuthorId,
    options,
  )

  const keyOf = (commentId: string) => `comment-like:${postId}:${commentId}`
  const isSending = useSendingTest()

  const toggleCommentLike = async (commentId: string) => {
    if (!options.requireAuth()) return
    const comment = findCommentInTree(thread.comments, commentId)
    if (!comment) return
    const { isLiked, likes } = comment
    const count = Math.max(0, (readCount(likes) ?? 0) + (isLiked ? -1 : 1))
    const show = (patch: Partial<CommentItem>) =>
      changeComments((comments) => updateCommentLikeInTree(comments, commentId, patch))
    await optimistic({
      key: keyOf(commentId),
      apply: () => show({ isLiked: !isLiked, likes: formatCount(count) }),
      send: () => (isLiked ? unlikeComment : likeComment)(commentId),
      undo: () => show({ isLiked, likes }),
    })
  }

  return {
    ...thread,
    toggleCommentLike,
    isCommentLikeSubmitting: (commentId: string) => isSending(keyOf(commentId)),
  }
}
