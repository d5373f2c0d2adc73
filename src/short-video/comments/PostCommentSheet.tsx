import { useRef, useState } from 'react'
import { useCommentLabels } from '#/comments/useCommentLabels'
import { usePostCommentThread } from '#/comments/usePostCommentThread'
import { mayMarkPosts } from '#/core/session/useSignInGate'
import { useUserStore } from '#/core/session/useUserStore'
import { useTexts } from '#/core/language/texts'
import { useOpenUserProfile } from '#/navigation/useOpenUserProfile'
import type { ShortVideoFeedItem } from '#/short-video/feed/shortVideoItem'
import { ShortVideoCommentSheet } from './ShortVideoCommentSheet'

interface Props {
  /** False as well while the feed is out of view: what is being written there stays. */
  open: boolean
  /** The slide whose comments are open. */
  item?: ShortVideoFeedItem
  canOpenAuthor: boolean
  onClose: () => void
  onCommentCreated: (postId: string) => void
}

/** The comments on a post of the feed. */
export default function PostCommentSheet({ item, canOpenAuthor, ...props }: Props) {
  const t = useTexts('shortVideo')
  const listRef = useRef<HTMLDivElement>(null)
  // While the sheet slides away it still shows them.
  const [shown, setShown] = useState(item)
  if (item && item !== shown) setShown(item)
  const openProfile = useOpenUserProfile()
  const thread = usePostCommentThread({
    ...useCommentLabels(),
    postId: shown?.id,
    postAuthorId: shown?.author?.id,
    placeholder: t('addComment'),
    currentUser: useUserStore(({ user }) => user),
    requireAuth: mayMarkPosts,
    resolveCommentsScrollEl: () => listRef.current,
    onTopLevelCommentCreated: props.onCommentCreated,
  })
  return (
    <ShortVideoCommentSheet
      open={props.open}
      onClose={props.onClose}
      onGone={() => setShown(item)}
      thread={thread}
      listRef={listRef}
      onOpenAuthorProfile={canOpenAuthor ? openProfile : undefined}
    />
  )
}
