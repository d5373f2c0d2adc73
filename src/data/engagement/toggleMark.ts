import type { ApiResponse } from '#/core/http/apiResponse'
import { optimistic } from '#/core/requests/optimistic'
import { announceMark, type Mark, type MarkChange } from './markChanges'
import { syncPostEngagementPatch, type PostEngagementPatch } from './usePostEngagementStore'

export interface ItemPatch extends PostEngagementPatch {
  commentsCount?: number
}

interface Toggle<T> {
  kind: 'like' | 'favorite' | 'follow'
  id: string
  /** As it is shown now. */
  now: Mark
  /** Whether cards that read the shared patches follow it, too. */
  isShared?: boolean
  /** Shown only once the server has agreed. */
  waits?: boolean
  send: (isOn: boolean) => Promise<ApiResponse<T>>
}

/** What has changed about a post or a gallery item, as they and the shared patches spell it. */
export function patchOf(change: MarkChange): ItemPatch {
  switch (change.kind) {
    case 'like':
      return { isLiked: change.isOn, likesCount: change.count }
    case 'favorite':
      return { isFavorited: change.isOn, favoritesCount: change.count }
    case 'comment':
      return { commentsCount: change.count }
    default:
      return {}
  }
}

/** The same as cards and slides spell it; null where nothing of it stands there. */
export function cardPatchOf(change: MarkChange) {
  const { kind } = change
  if (kind === 'like') return { isLiked: change.isOn, likes: change.count }
  if (kind === 'favorite') return { isFavorited: change.isOn, favorites: change.count }
  return kind === 'comment' ? { comments: change.count } : null
}

/** Shows a mark from now on, also on cards that read the shared patches if it `isShared`. */
export function showMark(change: MarkChange, isShared: boolean) {
  announceMark(change)
  if (isShared) syncPostEngagementPatch(change.id, patchOf(change))
}

/**
 * Turns a like, a favourite or a follow the other way: shown at once, taken back everywhere when the
 * server refuses. What shows it hears of it by `useMarkChanges`. Hand the answer to `showFailure`.
 */
export async function toggleMark<T>({ kind, id, now, isShared = false, waits, send }: Toggle<T>) {
  const next = { isOn: !now.isOn, count: Math.max(0, now.count + (now.isOn ? -1 : 1)) }
  const put = (mark: Mark) => showMark({ kind, id, ...mark }, isShared)
  const answer = await optimistic({
    key: `${kind}:${id}`,
    apply: () => waits || put(next),
    send: () => send(next.isOn),
    undo: () => waits || put(now),
  })
  // Also where it shows already: what was read in between does not know of it.
  if (answer.success) put(next)
  return answer
}
