import { Fragment, useLayoutEffect, useRef, useState } from 'react'
import { idOf } from '#/core/normalizeIdText'
import type { CommunityPost } from '#/data/posts/postTypes'
import { ListAdCard, shouldShowListAdAt } from '#/growth/ListAdCard'
import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import type { PostActions } from '../usePostActions'
import { mediaThatFit } from './post-card/CommunityPostMedia'
import { CommunityPostCard } from './post-card/CommunityPostCard'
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
  const list = useRef<HTMLDivElement>(null)
  const [mediaInRow, setMediaInRow] = useState(3)
  useLayoutEffect(() => {
    const measure = () => {
      const width = list.current!.clientWidth
      // A hidden list has none, and keeps what it shows.
      if (width) setMediaInRow(mediaThatFit(width - CARD_PADDING))
    }
    measure()
    const observer = new ResizeObserver(measure)
    observer.observe(list.current!)
    return () => observer.disconnect()
  }, [])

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
