import { useEffectEvent, useLayoutEffect, useState } from 'react'
import { useNavigationType } from 'react-router'
import { currentUserId } from '#/core/session/currentUser'
import type { PagedState } from '#/core/requests/usePagedList'
import { createHandoff } from '#/navigation/handoff/handoff'
import type { ShortVideoFeedItem } from './shortVideoItem'

interface FeedAsLeft {
  savedAt: number
  /** What it showed, and to whom. */
  key: string
  list: Pick<PagedState<ShortVideoFeedItem>, 'items' | 'hasMore' | 'nextPage'>
  /** The slide in view. */
  activeId: string
  /** Whom the viewer has followed since the list was loaded, or no longer. */
  follows: Partial<Record<string, boolean>>
}

const handoff = createHandoff<FeedAsLeft>('mivo:short-video')
const keyFor = (feedKey: string) => feedKey + currentUserId()

/** Who steps back from a profile or a tool finds the feed at the clip that led there. */
export function useFeedReturn(feedKey: string) {
  const isReturn = useNavigationType() === 'POP'
  const [left] = useState(() => {
    const record = isReturn ? handoff.read() : null
    return record?.key === keyFor(feedKey) ? record : null
  })
  useLayoutEffect(() => {
    if (left) handoff.clear()
  }, [left])
  // Another feed in the same place has not been left yet.
  return left?.key === keyFor(feedKey) ? left : null
}

/** Notes the feed in view as it is when the page goes. */
export function useFeedLeaving(
  { key, items, hasMore, nextPage }: { key: string } & FeedAsLeft['list'],
  place: Pick<FeedAsLeft, 'activeId' | 'follows'>,
  isInView: boolean,
) {
  const save = useEffectEvent(() => {
    if (!isInView) return
    const list = { items, hasMore, nextPage }
    handoff.save({ savedAt: Date.now(), key: keyFor(key), list, ...place })
  })
  useLayoutEffect(() => () => save(), [])
}
