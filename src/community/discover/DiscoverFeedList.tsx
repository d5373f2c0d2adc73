import { memo, type RefObject } from 'react'
import { idOf } from '#/core/normalizeIdText'
import type { CommunityPost } from '#/data/posts/postTypes'
import { AdLocationCode } from '#/data/ads/useAdSlotContent'
import { useListAds } from '#/growth/ads/list/useListAds'
import { DrawnWhenNear } from '#/ui/lists/DrawnWhenNear'
import type { PostActions } from '../usePostActions'
import { CommunityPostCard } from './post-card/CommunityPostCard'
import type { OpenedCaptions } from './post-card/PostCaption'
import { useMediaInRow } from './post-card/useMediaInRow'
import { usePostCardLabels } from './post-card/usePostCardLabels'
import styles from './DiscoverFeedList.module.css'

interface Props extends PostActions {
  items: CommunityPost[]
  /** Holds one element for each post. */
  listRef: RefObject<HTMLDivElement | null>
  /** How high the posts were when the list was left. */
  heights?: Partial<Record<string, number>>
  locale: string
  openedCaptions: OpenedCaptions
  onOpenItem: (postId: string, options?: { focusComments?: boolean }) => void
}

/** What a card keeps free beside its pictures, on both sides together. */
const BESIDE_MEDIA = 28

/** One column of posts, with an ad between some of them; drawn anew only for other posts. */
export const DiscoverFeedList = memo(function DiscoverFeedList({
  items,
  listRef: list,
  heights,
  ...card
}: Props) {
  const adAt = useListAds(AdLocationCode.MIX_LIST)
  const labels = usePostCardLabels(card.locale)
  const mediaInRow = useMediaInRow(list, BESIDE_MEDIA)
  return (
    <div ref={list} className={styles.list}>
      {items.map((post, index) => (
        <DrawnWhenNear key={idOf(post)} height={heights?.[idOf(post)]}>
          {adAt(index)}
          <CommunityPostCard post={post} labels={labels} mediaInRow={mediaInRow} {...card} />
        </DrawnWhenNear>
      ))}
    </div>
  )
})
