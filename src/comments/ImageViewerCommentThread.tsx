import type { CommentItem } from './commentItem'
import { ImageViewerCommentComposer } from './ImageViewerCommentComposer'
import { ImageViewerCommentRow, type CommentRowProps } from './ImageViewerCommentRow'
import styles from './ImageViewerCommentThread.module.css'

interface Props extends CommentRowProps {
  /** All replies are shown, else the first one only. */
  expanded: boolean
  /** More of them are on their way. */
  expandingReplies?: boolean
  onToggleExpand: () => void
  isLikeSubmitting: (commentId: string) => boolean
  onToggleLike: (commentId: string) => void
  /** The comment or reply under which the field for an answer stands. */
  replyingToCommentId?: string | null
  replyInput: string
  replyPlaceholder?: string
  commentSubmitting?: boolean
  currentUserAvatar?: string
  onReplyInputChange: (text: string) => void
  onSubmitReply: () => void
}

/** One comment with its replies. */
export function ImageViewerCommentThread({
  comment,
  expanded,
  expandingReplies = false,
  onToggleExpand,
  isLikeSubmitting,
  replyingToCommentId,
  replyInput,
  replyPlaceholder,
  commentSubmitting,
  currentUserAvatar,
  onReplyInputChange,
  onSubmitReply,
  ...row
}: Props) {
  const { replies, replyCount } = comment
  const visible = expanded ? replies : replies.slice(0, 1)
  const hidden = Math.max(replyCount, replies.length) - visible.length

  const draw = (shown: CommentItem, isReply: boolean) => (
    <>
      <ImageViewerCommentRow
        {...row}
        comment={shown}
        isReply={isReply}
        isLikeSubmitting={isLikeSubmitting(shown.id)}
      />
      {replyingToCommentId === shown.id && (
        <ImageViewerCommentComposer
          composerId={shown.id}
          autoFocus
          className={`${styles.composer} ${isReply ? '' : styles.indented}`}
          avatarUrl={currentUserAvatar}
          value={replyInput}
          placeholder={replyPlaceholder}
          submitting={commentSubmitting}
          onChange={onReplyInputChange}
          onSubmit={onSubmitReply}
        />
      )}
    </>
  )

  return (
    <article>
      {draw(comment, false)}
      {visible.length > 0 && (
        <ul className={`${styles.replies} ${styles.indented}`}>
          {visible.map((reply) => (
            <li key={reply.id}>{draw(reply, true)}</li>
          ))}
        </ul>
      )}
      {hidden > 0 && (
        <button
          type="button"
          className={`${styles.expand} ${styles.indented}`}
          disabled={expandingReplies}
          onClick={onToggleExpand}
        >
          {expandingReplies ? '...' : row.labels.expandReplies.replace('{count}', String(hidden))}
        </button>
      )}
    </article>
  )
}
