/*
 * Draws items as media cards in a waterfall, which does the layout and calls back for each card.
 * Handlers come from the parent and labels from two sets of texts, and both meet in the draw
 * function. That function has to stay the same between renders, or the cards are drawn anew.
 */
import { useCallback } from 'react'
import { useTexts } from '#/core/language/texts'
import { LIST_WATERFALL_GAP } from '#/media/list-card/listCardStyles'
import {
  ListMediaCard,
  type ListMediaCardProps,
  type ListMediaItem,
} from '#/media/list-card/ListMediaCard'
import { AdaptiveWebWaterfallN } from '#/media/waterfall/AdaptiveWebWaterfallN'
import type { WaterfallCard } from '#/media/waterfall/WaterfallItem'

/** Functions that stay the same: cards are drawn anew only for new ones. */
interface Props extends Pick<ListMediaCardProps, 'onOpenItem' | 'onEditItem' | 'onDeleteItem'> {
  items: ListMediaItem[]
  /** Whose author is no link. */
  isAuthorFixed?: (item: ListMediaItem) => boolean
}

/** The posts of a person, or those that they have kept. */
export function PersonalPostWaterfall({ items, isAuthorFixed, ...actions }: Props) {
  const t = useTexts('personal.home')
  const menu = useTexts('community.postWaterfall')
  // Taken out one by one because the actions object is new on every render; as a dependency of
  // draw it would defeat the useCallback.
  const { onOpenItem, onEditItem, onDeleteItem } = actions
  // Owner actions are switched on by either handler, so a list that passes neither gets none.
  // Without isAuthorFixed, the flag that disables author navigation stays undefined. Whatever else
  // the card comes to use from the props must join the dependencies, or cards keep an old value.
  const draw = useCallback(
    ({ item, onItemReady }: WaterfallCard<ListMediaItem>) => (
      <ListMediaCard
        item={item}
        onItemReady={onItemReady}
        noCoverLabel={t('mediaNoCover')}
        videoLabel={t('mediaVideo')}
        imageLabel={t('mediaImage')}
        transcodingReviewingLabel={t('mediaTranscodingReviewing')}
        onOpenItem={onOpenItem}
        ownerActions={Boolean(onEditItem || onDeleteItem)}
        onEditItem={onEditItem}
        onDeleteItem={onDeleteItem}
        editLabel={menu('edit')}
        deleteLabel={menu('delete')}
        disableAuthorProfileNavigation={isAuthorFixed?.(item)}
      />
    ),
    [t, menu, onOpenItem, onEditItem, onDeleteItem, isAuthorFixed],
  )
  return <AdaptiveWebWaterfallN items={items} gap={LIST_WATERFALL_GAP} renderItem={draw} />
}
