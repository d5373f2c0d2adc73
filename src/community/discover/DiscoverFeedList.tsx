import { Fragment } from 'react'
import { idOf } from '#/core/normalizeIdText'
import type { CommunityPost } from '#/data/posts/postTypes'
import { ListAdCard, shouldShowListAdAt } from '#/growth/ListAdCard'
import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import type { PostActions } from '../usePostActions'
import { CommunityPostCard } from './post-card/CommunityPostCard'
import { useMediaInRow } from './post-card/useMediaInRow'
import { usePostCardLabels } from './post-card/usePostCardLabels'

interface Props extends PostActions {
  items: CommunityPost[]
  locale: string
  onOpenItem: (postId: string, options?: { focusComments?: boolean }) => void
}

const CARD_PADDING = 32

/** One column of posts, with an ad between some of them. */
export function DiscoverFeedList({ items, ...card }: Props) {
  const labels = usePostCardLabels(card.locale)
  const [list, mediaInRow] = useMediaInRow(CARD_PADDING)
  return (
    <div ref={list}>
      {items.map((post, index) => (
        <Fragment key={idOf(post)}>
          {shouldShowListAdAt(index) && (
            <ListAdCard index={index} placement={AdLocationCode.MIX_LIST} />
          )}
          <CommunityPostCard post={post} labels={labels} mediaInRow={mediaInRow} {...card} />
        </Fragment>
      ))}
    </div>
  )
}
