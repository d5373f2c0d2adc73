import { Eye, Heart, MessageCircle } from 'lucide-react'
import { formatStat } from '#/core/format/formatCount'
import { idOf } from '#/core/normalizeIdText'
import { useIsSending } from '#/core/requests/optimistic'
import { postLikeKey } from '#/data/posts/postMarks'
import type { CommunityPost } from '#/data/posts/postTypes'
import { SteadyButton } from '#/ui/controls/SteadyButton'
import type { PostActions } from '../../usePostActions'
import type { CommunityPostCardLabels } from './usePostCardLabels'
import styles from './PostFigures.module.css'

interface Props extends Pick<PostActions, 'toggleLike'> {
  post: CommunityPost
  labels: CommunityPostCardLabels
  onOpenComments: () => void
  className?: string
}

/** How often a post was liked, seen and commented on; the first and the last can be pressed. */
export function PostFigures({ post, labels, toggleLike, onOpenComments, className = '' }: Props) {
  const isLiking = useIsSending(postLikeKey(idOf(post)))
  const likes = formatStat(post.likesCount)
  const views = formatStat(post.viewsCount)
  const comments = formatStat(post.commentsCount)
  return (
    <footer className={`${styles.figures} ${className}`}>
      <SteadyButton
        className={styles.figure}
        aria-label={`${labels.likes} ${likes}`}
        aria-pressed={Boolean(post.isLiked)}
        resting={isLiking}
        onClick={() => void toggleLike(post)}
      >
        <Heart size={18} aria-hidden fill={post.isLiked ? 'currentColor' : 'none'} />
        {likes}
      </SteadyButton>
      <span className={styles.figure} role="img" aria-label={labels.views(views)}>
        <Eye size={18} aria-hidden />
        {views}
      </span>
      <button
        type="button"
        className={styles.figure}
        aria-label={`${labels.comments} ${comments}`}
        onClick={onOpenComments}
      >
        <MessageCircle size={18} aria-hidden />
        {comments}
      </button>
    </footer>
  )
}
