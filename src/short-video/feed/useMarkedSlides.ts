import { useMemo, useState } from 'react'
import { useMarkChanges, type MarkChange } from '#/data/engagement/markChanges'
import { cardPatchOf } from '#/data/engagement/toggleMark'
import type { ShortVideoFeedItem } from './shortVideoItem'

/** What has changed about a slide; null for one whose post is gone, or only its author's by now. */
function changeOf(change: MarkChange): Partial<ShortVideoFeedItem> | null {
  switch (change.kind) {
    case 'deletion':
      return null
    case 'edit':
      return change.isPublic ? { caption: change.content } : null
    default:
      return cardPatchOf(change) ?? {}
  }
}

/**
 * The slides as people last marked or edited them and followed their authors. That is kept beside the
 * slides: a page that comes later may not know of it yet.
 */
export function useMarkedSlides(items: ShortVideoFeedItem[], keptAt?: number) {
  const [posts, setPosts] = useState<Partial<Record<string, ReturnType<typeof changeOf>>>>({})
  /** By author: all of that person's slides change together. */
  const [follows, setFollows] = useState<Partial<Record<string, boolean>>>({})
  useMarkChanges((change) => {
    const { kind, id } = change
    if (kind === 'follow') return setFollows((now) => ({ ...now, [id]: change.isOn }))
    const patch = changeOf(change)
    setPosts((now) => ({ ...now, [id]: patch && { ...now[id], ...patch } }))
  }, keptAt)

  return useMemo(
    () =>
      items.flatMap((item) => {
        const { id, author } = item
        if (posts[id] === null) return []
        const isFollowing = follows[author?.id ?? ''] ?? author?.isFollowing ?? false
        return { ...item, ...posts[id], author: author && { ...author, isFollowing } }
      }),
    [items, posts, follows],
  )
}
