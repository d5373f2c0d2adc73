import { Heart } from 'lucide-react'
import { memo } from 'react'
import type { CommunityPost } from '#/data/posts/postTypes'
import { FeedCard, FeedCardAuthor, FeedCardTitle } from '../FeedCard'

/** "999", "1.0k", "2.5m": always with its decimal, unlike counts elsewhere. */
export function topicLikesText(likes: unknown): string {
  const count = Number(likes) || 0
  if (count >= 1_000_000) return `${(count / 1_000_000).toFixed(1)}m`
  return count >= 1_000 ? `${(count / 1_000).toFixed(1)}k` : String(count)
}

interface Props {
  post: CommunityPost
  onItemReady: () => void
  onOpen: (post: CommunityPost) => void
}

export const TopicFeedCard = memo(function TopicFeedCard({ post, onItemReady, onOpen }: Props) {
  const title = post.caption || post.content || ''
  return (
    <FeedCard
      post={post}
      title={title}
      noCoverLabel="—"
      onItemReady={onItemReady}
      onOpen={() => onOpen(post)}
    >
      <FeedCardTitle>{title}</FeedCardTitle>
      <FeedCardAuthor post={post}>
        <Heart size={14} aria-hidden />
        {topicLikesText(post.likesCount)}
      </FeedCardAuthor>
    </FeedCard>
  )
})
