import type { RefObject } from 'react'
import { CommentList } from '#/comments/CommentList'
import { ImageViewerCommentComposer } from '#/comments/ImageViewerCommentComposer'
import type { GalleryCommentThreadState } from '#/comments/useGalleryCommentThread'
import type { PostCommentThreadState } from '#/comments/usePostCommentThread'
import { useTexts } from '#/core/language/texts'
import { SlideSheet } from '#/short-video/slide/SlideSheet'
import styles from './ShortVideoCommentSheet.module.css'

interface Props {
  open: boolean
  onClose: () => void
  /** The sheet has slid away. */
  onGone?: () => void
  thread: PostCommentThreadState | GalleryCommentThreadState
  /** What scrolls: the thread brings new comments into view there. */
  listRef: RefObject<HTMLDivElement | null>
  /** Without it the pictures of people lead nowhere. */
  onOpenAuthorProfile?: (authorId: string) => void
}

/** The comments on the clip above it. */
export function ShortVideoCommentSheet({ thread, listRef, ...props }: Props) {
  const t = useTexts('shortVideo')
  return (
    <SlideSheet
      open={props.open}
      onClose={props.onClose}
      onGone={props.onGone}
      title={`${thread.comments.length} ${t('commentsTitle')}`}
      closeLabel={t('closeComments')}
    >
      <div ref={listRef} className={`${styles.list} overflow-y-auto`}>
        <CommentList thread={thread} onOpenAuthorProfile={props.onOpenAuthorProfile} />
      </div>
      <ImageViewerCommentComposer
        className={styles.composer}
        showAvatar={false}
        value={thread.sectionCommentInput}
        placeholder={t('addComment')}
        submitting={thread.commentSubmitting}
        onChange={thread.setSectionCommentInput}
        onFocus={thread.clearReplyState}
        onSubmit={() => void thread.submitComment({ parentCommentId: null })}
      />
    </SlideSheet>
  )
}
