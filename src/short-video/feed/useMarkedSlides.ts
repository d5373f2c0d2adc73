import { useMemo, useState } from 'react'
import { useMarkChanges } from '#/data/engagement/markChanges'
import { cardPatchOf } from '#/data/engagement/toggleMark'
import type { ShortVideoFeedItem } from './shortVideoItem'

/**
 * The slides as people last marked or edited them and followed their authors. That is kept beside the
 * slides: a page that comes later may not know of it yet.
 */
export function useMarkedSlides(items: ShortVideoFeedItem[], keptAt?: number) {
  const [posts, setPosts] = useState<Partial<Record<string, Partial<ShortVideoFeedItem>>>>({})
  /** By author: all of that person's slides change together. */
  const [follows, setFollows] = useState<Partial<Record<string, boolean>>>({})
  useMarkChanges((change) => {
    const { kind, id } = change
    if (kind === 'follow') return setFollows((now) => ({ ...now, [id]: change.isOn }))
    const patch = kind === 'edit' ? { caption: change.content } : cardPatchOf(change)
    if (patch) setPosts((now) => ({ ...now, [id]: { ...now[id], ...patch } }))
  }, keptAt)

  return useMemo(
    () =>
      items.map((item) => {
        const { author } = item
        const isFollowing = follows[author?.id ?? ''] ?? author?.isFollowing ?? false
        return { ...item, ...posts[item.id], author: author && { ...author, isFollowing } }
      }),
    [items, posts, follows],
  )
}
