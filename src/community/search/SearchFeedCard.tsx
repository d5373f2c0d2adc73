/*
 * Shows a post in the search feed with its title, author and likes, where a count that is missing
 * or not a number is shown as 0. It is memoized, so it draws again only when one of its props
 * changes.
 */
import { Heart } from 'lucide-react'
import { memo } from 'react'
import type { CommunityPost } from '#/data/posts/postTypes'
import { FeedCard, FeedCardAuthor, FeedCardTitle } from '../FeedCard'

// Made once: it costs more than drawing the card.
const wholeNumber = new Intl.NumberFormat()

interface Props {
  post: CommunityPost
  onItemReady: () => void
  onOpen: (post: CommunityPost) => void
}

export const SearchFeedCard = memo(function SearchFeedCard({ post, onItemReady, onOpen }: Props) {
  // The content stands in for a missing or empty caption; with neither, the title is "".
  const title = (post.caption || post.content || '').trim()
  return (
    <FeedCard post={post} title={title} onItemReady={onItemReady} onOpen={() => onOpen(post)}>
      <FeedCardTitle>{title}</FeedCardTitle>
      <FeedCardAuthor post={post}>
        <Heart size={14} aria-hidden />
        {wholeNumber.format(Number(post.likesCount) || 0)}
      </FeedCardAuthor>
    </FeedCard>
  )
})
