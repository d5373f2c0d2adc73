import type { ApiResponse } from '#/core/http/apiResponse'
import { optimistic } from '#/core/requests/optimistic'
import { syncPostEngagementPatch, type PostEngagementPatch } from './usePostEngagementStore'

export interface Mark {
  isOn: boolean
  /** How many people have set it. */
  count: number
}

interface Toggle<T> {
  kind: 'like' | 'favorite' | 'follow'
  /** What is marked: a post, a gallery item, a person. */
  id: string
  /** As it is shown now. */
  now: Mark
  /** Writes it where it is seen: into the list, the detail. Not for those who read the shared patches. */
  show?: (mark: Mark) => void
  /** The item's key in the shared patches, where cards elsewhere follow it. */
  sharedKey?: string
  send: (isOn: boolean) => Promise<ApiResponse<T>>
}

const patchOf = (kind: string, { isOn, count }: Mark): PostEngagementPatch =>
  kind === 'like'
    ? { isLiked: isOn, likesCount: count }
    : { isFavorited: isOn, favoritesCount: count }

/**
 * Turns a like, a favourite or a follow the other way: shown at once, taken back everywhere when the
 * server refuses. Hand the answer to `showFailure`.
 */
export function toggleMark<T>({ kind, id, now, show, sharedKey, send }: Toggle<T>) {
  const next = { isOn: !now.isOn, count: Math.max(0, now.count + (now.isOn ? -1 : 1)) }
  const put = (mark: Mark) => {
    show?.(mark)
    if (sharedKey) syncPostEngagementPatch(sharedKey, patchOf(kind, mark))
  }
  return optimistic({
    key: `${kind}:${id}`,
    apply: () => put(next),
    send: () => send(next.isOn),
    undo: () => put(now),
  })
}
