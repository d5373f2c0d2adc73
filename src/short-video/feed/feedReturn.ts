import type { PagedState } from '#/core/requests/usePagedList'
import { useLeaving, useReturn } from '#/navigation/handoff/useReturn'
import type { ShortVideoFeedItem } from './shortVideoItem'

export interface OpenedSheet {
  sheet: 'comments' | 'episodes'
  id: string
}

interface FeedAsLeft {
  list: Pick<PagedState<ShortVideoFeedItem>, 'items' | 'hasMore' | 'nextPage'>
  /** The slide in view. */
  activeId: string
  /** What lies over which slide. */
  opened: OpenedSheet | null
}

/** Who steps back from a profile or a tool finds the feed at the clip that led there. */
export function useFeedReturn(feedKey: string) {
  const left = useReturn<FeedAsLeft>(feedKey)
  // Another feed in the same place has not been left yet.
  return left?.key === feedKey ? left : null
}

/** Notes a feed as it is when its page goes, unless it is that of a tab out of view. */
export function useFeedLeaving(
  { key, items, hasMore, nextPage }: { key: string } & FeedAsLeft['list'],
  place: Omit<FeedAsLeft, 'list'>,
  isChosen: boolean,
) {
  useLeaving(key, () => (isChosen ? { list: { items, hasMore, nextPage }, ...place } : null))
}
