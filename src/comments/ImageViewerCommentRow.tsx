import { normalizeIdText, type RecordId } from '#/core/normalizeIdText'
import { ActionSvgIcon } from '#/ui/ActionSvgIcon'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import { UserAvatar } from '#/ui/people/UserAvatar'
import type { CommentItem } from './commentItem'
import type { CommentThreadLabels } from './useCommentLabels'
import styles from './ImageViewerCommentRow.module.css'

export interface CommentRowProps {
  comment: CommentItem
  currentUserId?: RecordId | null
  onReply: (commentId: string) => void
  /** Without it no picture can be pressed. */
  onOpenAuthorProfile?: (authorId: string) => void
  labels: CommentThreadLabels
  /** Works of the wall have no likes on their comments. */
  hideLike?: boolean
}

interface Props extends CommentRowProps {
  /** Drawn smaller. */
  isReply?: boolean
  isLikeSubmitting: boolean
  onToggleLike: (commentId: string) => void
}

/** One comment: who, what, when, and what can be done with it. */
export function ImageViewerCommentRow({ comment, isReply = false, labels, ...props }: Props) {
  const { id, isLocal, author, authorId, isLiked } = comment
  const { onOpenAuthorProfile } = props
  const authorKey = normalizeIdText(authorId)
  const isOwn = authorKey === normalizeIdText(props.currentUserId)
  const openAuthor = authorKey && !isOwn ? onOpenAuthorProfile : undefined

  return (
    <div className={`${styles.row} ${isReply ? styles.reply : ''}`}>
      <button
        type="button"
        className={styles.avatar}
        aria-label={author}
        disabled={!openAuthor}
        onClick={(event) => {
          event.stopPropagation()
          openAuthor?.(authorId)
        }}
      >
        <UserAvatar src={comment.avatar} name={author} loading="lazy" />
      </button>
      <div className={styles.column}>
        <p className={styles.name}>
          <bdi className={styles.author}>{author}</bdi>
          {comment.isPostAuthor && <span className={styles.badge}>{labels.authorBadge}</span>}
        </p>
        <p className={styles.content} dir="auto">
          {comment.content}
        </p>
        <div className={styles.foot}>
          <p className={styles.facts}>
            <span>{comment.time}</span>
            {comment.location && <span>{comment.location}</span>}
            <button
              type="button"
              className={styles.answer}
              disabled={isLocal && !isReply}
              onClick={() => props.onReply(id)}
            >
              {labels.reply}
            </button>
          </p>
          {!props.hideLike && (
            <SteadyButton
              className={`${styles.like} ${isLiked ? styles.liked : ''}`}
              aria-label="like comment"
              aria-pressed={isLiked}
              disabled={isLocal}
              resting={props.isLikeSubmitting}
              onClick={() => props.onToggleLike(id)}
            >
              <ActionSvgIcon
                src="/images/media-viewer/like.svg"
                active={isLiked}
                className={styles.heart}
              />
              {comment.likes}
            </SteadyButton>
          )}
        </div>
      </div>
    </div>
  )
}
