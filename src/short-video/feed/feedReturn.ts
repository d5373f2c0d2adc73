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

/** The page's feed and that of a viewer over it can be left together. */
const handoff = createHandoff<{ savedAt: number; feeds: FeedAsLeft[] }>('mivo:short-video')
const MOST = 2
const feedsLeft = () => handoff.read()?.feeds ?? []
const keyFor = (feedKey: string) => feedKey + currentUserId()

function keep(feeds: FeedAsLeft[]) {
  const latest = feeds[feeds.length - 1]
  if (latest) handoff.save({ savedAt: latest.savedAt, feeds: feeds.slice(-MOST) })
  else handoff.clear()
}

/** Who steps back from a profile or a tool finds the feed at the clip that led there. */
export function useFeedReturn(feedKey: string) {
  const isReturn = useNavigationType() === 'POP'
  const [left] = useState(() =>
    isReturn ? feedsLeft().find(({ key }) => key === keyFor(feedKey)) : undefined,
  )
  // A new visit overtakes it as well: it would come back after a reload.
  const forget = useEffectEvent(() =>
    keep(feedsLeft().filter(({ key }) => key !== keyFor(feedKey))),
  )
  useLayoutEffect(() => forget(), [])
  // Another feed in the same place has not been left yet.
  return left?.key === keyFor(feedKey) ? left : null
}

/** Notes a feed as it is when its page goes, unless it is that of a tab out of view. */
export function useFeedLeaving(
  { key, items, hasMore, nextPage }: { key: string } & FeedAsLeft['list'],
  place: Pick<FeedAsLeft, 'activeId' | 'follows'>,
  isChosen: boolean,
) {
  const save = useEffectEvent(() => {
    if (!isChosen) return
    const list = { items, hasMore, nextPage }
    keep([...feedsLeft(), { savedAt: Date.now(), key: keyFor(key), list, ...place }])
  })
  useLayoutEffect(() => () => save(), [])
}
