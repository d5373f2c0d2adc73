import { useEffectEvent, useLayoutEffect, useState, type RefObject } from 'react'
import { useNavigationType } from 'react-router'
import type { PagedState } from '#/core/requests/usePagedList'
import type { GalleryFeedItem } from '#/data/gallery/galleryItem'
import { createHandoff } from '#/navigation/handoff/handoff'
import { restoreScroll } from '#/ui/lists/restoreScroll'

interface WallAsLeft {
  savedAt: number
  /** What it showed, and to whom. */
  key: string
  list: Pick<PagedState<GalleryFeedItem>, 'items' | 'hasMore' | 'total' | 'nextPage'>
  top: number
}

const handoff = createHandoff<WallAsLeft>('mivo:works-wall')

/** Who steps back from a tool finds the wall as it was left; whoever comes anew gets a new one. */
export function useWallReturn(key: string | null, scroller: RefObject<HTMLElement | null>) {
  const isReturn = useNavigationType() === 'POP'
  const [left] = useState(() => {
    const record = isReturn && key ? handoff.read() : null
    return record?.key === key ? record : null
  })
  useLayoutEffect(() => {
    handoff.clear()
    if (left && scroller.current) return restoreScroll(scroller.current, left.top)
  }, [left, scroller])
  return left
}

/** Notes the wall as it is when the page goes. */
export function useWallLeaving(
  key: string | null,
  { items, hasMore, total, nextPage }: WallAsLeft['list'],
  scroller: RefObject<HTMLElement | null>,
) {
  const save = useEffectEvent(() => {
    if (!key || !items.length) return
    const list = { items, hasMore, total, nextPage }
    handoff.save({ savedAt: Date.now(), key, list, top: scroller.current?.scrollTop ?? 0 })
  })
  useLayoutEffect(() => () => save(), [])
}
