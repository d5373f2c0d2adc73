import type { CommunityPost } from '#/data/posts/postTypes'
import { DiscussionsBanner } from './DiscussionsBanner'
import { PlatformMetrics } from './PlatformMetrics'
import type { AroundFeed } from './useAroundFeed'
import { WeeklyTop } from './WeeklyTop'

interface Props {
  around: AroundFeed
  locale: string
  onOpenPost: (post: CommunityPost) => void
}

/** What wide windows show before the posts. */
export default function AboveFeed({ around, locale, onOpenPost }: Props) {
  return (
    <>
      <DiscussionsBanner background={around.background.url} tags={around.tags} locale={locale} />
      <PlatformMetrics stats={around.stats} locale={locale} />
      <WeeklyTop posts={around.weekly} onOpen={onOpenPost} />
    </>
  )
}
