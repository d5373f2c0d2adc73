import { MessageCircle } from 'lucide-react'
import { memo, useMemo } from 'react'
import { useTexts } from '#/core/language/texts'
import { FeedCard, FeedCardAuthor, FeedCardTitle } from '../FeedCard'
import { FittingTags } from './FittingTags'
import { postOfItem, type PlazaFeedItem } from './plazaItem'

interface Props {
  item: PlazaFeedItem
  locale: string
  onItemReady: () => void
  onOpen: (item: PlazaFeedItem) => void
}

export const PlazaFeedCard = memo(function PlazaFeedCard({ item, locale, ...props }: Props) {
  const t = useTexts('community.dynamic', locale)
  const post = useMemo(() => postOfItem(item), [item])
  return (
    <FeedCard
      post={post}
      title={item.description}
      noCoverLabel={t('noCover')}
      onItemReady={props.onItemReady}
      onOpen={() => props.onOpen(item)}
    >
      <FeedCardAuthor post={post}>
        <MessageCircle size={14} aria-hidden />
        {item.comments}
      </FeedCardAuthor>
      <FeedCardTitle>{item.description}</FeedCardTitle>
      {item.tags.length > 0 && <FittingTags tags={item.tags} />}
    </FeedCard>
  )
})
