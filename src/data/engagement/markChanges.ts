import { useEffectEvent, useLayoutEffect } from 'react'
import { safeSession } from '#/core/safeStorage'
import { ownKey } from '#/core/session/ownStorage'

export interface Mark {
  isOn: boolean
  /** How many people have set it. */
  count: number
}

/**
 * A like, a favourite or a follow as it is shown from now on, also when the server refused the last
 * one; a new comment, with the number of all; or a post that its author has deleted or edited. The id
 * is that of a post, of a gallery item by its `galleryEngagementKey`, or of a person.
 */
export type MarkChange =
  | ({ kind: 'like' | 'favorite'; id: string } & Mark)
  | { kind: 'follow'; id: string; isOn: boolean }
  | { kind: 'comment'; id: string; count: number }
  | { kind: 'deletion'; id: string }
  | { kind: 'edit'; id: string; content: string; isPublic: boolean }

interface RecentChange {
  change: MarkChange
  at: number
}

/** No list is kept longer for the way back; like those, the changes outlive a reload. */
const KEPT_MS = 5 * 60_000
const listeners = new Set<(change: MarkChange) => void>()

/** Of the signed-in person: they go with everything that is kept for them. */
const storageKey = () => ownKey('mivo:marks')
function recentChanges() {
  const stored = safeSession.getJson(storageKey())
  return Array.isArray(stored) ? (stored as RecentChange[]) : []
}

export function announceMark(change: MarkChange) {
  const now = Date.now()
  const recent = recentChanges().filter(({ at }) => now - at <= KEPT_MS)
  safeSession.setJson(storageKey(), [...recent, { change, at: now }])
  listeners.forEach((tell) => tell(change))
}

/** Somebody has commented on what had `before` comments so far. */
export const announceComment = (id: string, before: number | null | undefined) =>
  announceMark({ kind: 'comment', id, count: (Number(before) || 0) + 1 })

/**
 * Hears of every mark while the component is there, wherever it was set. Whatever keeps records of
 * its own writes it into them: then each place shows the same, also after a late refusal. Records
 * that were kept for the way back are told first what they have missed since `keptAt`.
 */
export function useMarkChanges(onChange: (change: MarkChange) => void, keptAt = Infinity) {
  const tell = useEffectEvent(onChange)
  useLayoutEffect(() => {
    if (keptAt === Infinity) return
    for (const { change, at } of recentChanges()) if (at >= keptAt) tell(change)
  }, [keptAt])
  useLayoutEffect(() => {
    const listener = (change: MarkChange) => tell(change)
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }, [])
}
