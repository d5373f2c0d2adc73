import { useTexts } from '#/core/language/texts'
import { useCurrentUserId } from '#/core/session/currentUser'
import { ScreenState } from '#/ui/states/ScreenState'
import { ImageViewerCommentThread } from './ImageViewerCommentThread'
import type { GalleryCommentThreadState } from './useGalleryCommentThread'
import type { PostCommentThreadState } from './usePostCommentThread'
import styles from './CommentList.module.css'

interface Props {
  /** What `usePostCommentThread` or `useGalleryCommentThread` gives. */
  thread: PostCommentThreadState | GalleryCommentThreadState
  /** Without it the pictures of people lead nowhere. */
  onOpenAuthorProfile?: (authorId: string) => void
}

/** All comments on one thing, or why there are none. The caller's box scrolls it. */
export function CommentList({ thread, onOpenAuthorProfile }: Props) {
  const t = useTexts('shortVideo')
  const currentUserId = useCurrentUserId()
  const { comments, replyingToCommentId } = thread
  const likes = 'toggleCommentLike' in thread ? thread : null

  if (thread.commentLoading) return <ScreenState is="loading" text={t('commentsLoading')} />
  if (thread.commentsFailed) return <ScreenState is="error" onRetry={thread.loadComments} />
  if (!comments.length) return <ScreenState is="empty" text={t('noComments')} />
  return (
    <ul className={styles.list}>
      {comments.map((comment) => (
        <li key={comment.id}>
          <ImageViewerCommentThread
            comment={comment}
            expanded={Boolean(thread.expandedReplyThreads[comment.id])}
            expandingReplies={thread.loadingReplyThreads[comment.id]}
            currentUserId={currentUserId}
            onToggleExpand={() => void thread.handleToggleExpandReplies(comment)}
            hideLike={!likes}
            isLikeSubmitting={(id) => Boolean(likes?.isCommentLikeSubmitting(id))}
            onToggleLike={(id) => void likes?.toggleCommentLike(id)}
            onReply={thread.handleReplyToComment}
            onOpenAuthorProfile={onOpenAuthorProfile}
            labels={thread.threadLabels}
            replyingToCommentId={replyingToCommentId}
            replyInput={thread.replyInput}
            replyPlaceholder={thread.replyComposerPlaceholder}
            commentSubmitting={thread.commentSubmitting}
            currentUserAvatar={thread.currentUserAvatar}
            onReplyInputChange={thread.setReplyInput}
            onSubmitReply={() =>
              void thread.submitComment({ isReply: true, targetCommentId: replyingToCommentId })
            }
          />
        </li>
      ))}
    </ul>
  )
}
