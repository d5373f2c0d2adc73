import { useEffect, useRef } from 'react'
import type { ApiResponse } from '#/core/http/apiResponse'
import { isRecord } from '#/core/isRecord'
import { idOf, type RecordId } from '#/core/normalizeIdText'
import type { SessionUser } from '#/core/session/useUserStore'
import { useBusy } from '#/core/requests/useBusy'
import type { CommunityComment } from '#/data/comments/commentApi'
import { resolveUserCommentAvatar, resolveUserCommentDisplayName } from '#/ui/people/userDisplay'
import { mapCommentItem, type CommentItem } from './commentItem'
import { resolveReplyTarget } from './commentTree'
import { useAuditedCommentSubmit } from './useAuditedCommentSubmit'
import type { CommentThreadLabels, CommentTimeLabels } from './useCommentLabels'
import { useCommentList } from './useCommentList'
import { useCommentTexts, useThreadReturn } from './useCommentTexts'

export interface CommentThreadOptions {
  /** False while the comments cannot be seen yet. */
  fetchEnabled?: boolean
  commentTimeLabels: CommentTimeLabels
  threadLabels: CommentThreadLabels
  /** Stands in the field under the comment that is answered. */
  placeholder?: string
  currentUser?: SessionUser | null
  /** Whether somebody is signed in; asks a guest to do so. */
  requireAuth: () => boolean
  /** Gets the id of what was commented: by then something else may be open, or nothing. */
  onTopLevelCommentCreated?: (id: string) => void
  /** What scrolls the list, so that a new comment comes into view. */
  resolveCommentsScrollEl?: () => HTMLElement | null | undefined
}

export interface SubmitCommentOptions {
  /** Sends the text of the reply field. */
  isReply?: boolean
  targetCommentId?: string | null
  /** Decides alone when it is there: null makes a comment that answers nobody. */
  parentCommentId?: string | null
}

/** Where comments come from and go to. */
export interface CommentSource {
  load: (id: string) => Promise<ApiResponse<CommunityComment[]>>
  loadReplies?: (
    id: string,
    commentId: string,
    page: number,
  ) => Promise<ApiResponse<CommunityComment[]>>
  create: (
    id: string,
    userId: RecordId,
    text: string,
    parentId: string | null,
  ) => Promise<ApiResponse<CommunityComment>>
}

const scrollCommentsListToBottom = (element: HTMLElement | null | undefined) =>
  element?.scrollTo({ top: element.scrollHeight, behavior: 'smooth' })

/** The fields under a comment: a screen may hold one for phones and one for desktops. */
function scrollToReplyComposer(id: string) {
  for (const field of document.querySelectorAll(`[data-reply-composer="${CSS.escape(id)}"]`)) {
    field.scrollIntoView({ behavior: 'smooth', block: 'nearest' })
  }
}

/** The comments on one thing and the texts that a person writes there. `id` is "" for nothing. */
export function useCommentThread(
  source: CommentSource,
  id: string,
  postAuthorId: RecordId | null | undefined,
  options: CommentThreadOptions,
) {
  const { fetchEnabled = true, commentTimeLabels: labels, currentUser, requireAuth } = options
  const context = { viewer: currentUser, postAuthorId }
  const currentUserAvatar = resolveUserCommentAvatar(currentUser)
  const { loadReplies } = source

  const left = useThreadReturn(id)
  const opened = useRef(left?.opened ?? {})
  const list = useCommentList({
    // Only what the thread shows of the viewer: a new coin balance must not fold what is being read.
    key:
      id && fetchEnabled
        ? JSON.stringify([
            ...[id, postAuthorId, idOf(currentUser), labels.justNow],
            ...[resolveUserCommentDisplayName(currentUser), currentUserAvatar],
          ])
        : null,
    load: () => source.load(id),
    loadReplies: loadReplies && ((commentId, page) => loadReplies(id, commentId, page)),
    opened,
    labels,
    context,
  })

  const { replyingTo, replyTo, ...texts } = useCommentTexts(id, left, list, () =>
    options.resolveCommentsScrollEl?.(),
  )
  // Comments that are read anew, after a sign-in for example, are folded, but not over an answer in the making.
  useEffect(() => {
    if (list.loading || list.failed) return
    const isAnswered = (comment: CommentItem) => comment.id === replyingTo
    const thread = list.comments.find(({ replies }) => replies.some(isAnswered))
    opened.current = thread ? { [thread.id]: thread.replies.length } : {}
  }, [list.comments, list.loading, list.failed, replyingTo])
  const [commentSubmitting, runSubmit] = useBusy()
  const submitAudited = useAuditedCommentSubmit()

  /** What the screen says now, for answers that come late. */
  const now = useRef({ ...options, id })
  useEffect(() => {
    now.current = { ...options, id }
  })

  /** A slow phone takes a while to draw the new comment, and only then is there a place to go to. */
  const awaitsNewComment = useRef(false)
  useEffect(() => {
    if (!awaitsNewComment.current || list.loading) return
    awaitsNewComment.current = false
    scrollCommentsListToBottom(now.current.resolveCommentsScrollEl?.())
  }, [list.comments, list.loading])

  const handleReplyToComment = (commentId: string) => {
    const isOpen = commentId === replyingTo
    replyTo(isOpen ? null : commentId)
    if (!isOpen) setTimeout(scrollToReplyComposer, 50, commentId)
  }

  const submitComment = async (given: SubmitCommentOptions = {}) => {
    const { isReply = false, targetCommentId } = given
    if (!requireAuth() || !id) return
    const typed = isReply ? texts.reply : texts.comment
    const target = resolveReplyTarget(list.comments, isReply ? targetCommentId : null)
    const { parentCommentId: parentId = isReply ? target.parentId : replyingTo } = given
    const words = typed.trim()
    const text = words && !words.startsWith(target.mention) ? target.mention + words : words
    const userID = currentUser?.id
    if (!text || !userID) return

    await runSubmit(async () => {
      const answer = await submitAudited(text, () => source.create(id, userID, text, parentId))
      if (!answer) return
      texts.clearSent(isReply ? 'reply' : 'comment', typed)
      if (!parentId) now.current.onTopLevelCommentCreated?.(id)

      // Another post may be open by now, or another person signed in.
      if (now.current.id !== id || idOf(now.current.currentUser) !== idOf(currentUser)) return
      replyTo(null)
      const record = { userID, content: text, ...(isRecord(answer.data) && answer.data) }
      const created = mapCommentItem(record, 0, labels, context)
      if (created.isLocal) created.id = `local-${id}-${Date.now()}`
      awaitsNewComment.current = !parentId
      list.add(created, parentId)
    })
  }

  return {
    /** Somebody has stepped back to it. */
    isReturn: left !== null,
    comments: list.comments,
    commentLoading: id !== '' && list.loading,
    /** The comments could not be had: `loadComments` asks again. */
    commentsFailed: list.failed,
    loadComments: list.reload,
    sectionCommentInput: texts.comment,
    setSectionCommentInput: texts.setComment,
    replyInput: texts.reply,
    setReplyInput: texts.setReply,
    commentSubmitting,
    expandedReplyThreads: list.expanded,
    loadingReplyThreads: list.loadingReplies,
    replyingToCommentId: replyingTo,
    threadLabels: options.threadLabels,
    replyComposerPlaceholder: options.placeholder,
    currentUserAvatar,
    submitComment,
    handleReplyToComment,
    handleToggleExpandReplies: list.toggleReplies,
    clearReplyState: () => replyTo(null),
    changeComments: list.changeComments,
  }
}
