import { useEffectEvent, useLayoutEffect } from 'react'
import { safeSession } from '#/core/safeStorage'
import { currentUserId } from '#/core/session/currentUser'

export interface Mark {
  isOn: boolean
  /** How many people have set it. */
  count: number
}

/** A like, a favourite or a follow as it is shown from now on, also when the server refused the last one. */
export interface MarkChange extends Mark {
  kind: 'like' | 'favorite' | 'follow'
  /** What is marked: a post, a gallery item by its `galleryEngagementKey`, a person. */
  id: string
}

interface RecentChange {
  change: MarkChange
  at: number
  userId: string
}

const STORAGE_KEY = 'mivo:marks'
/** No list is kept longer for the way back; like those, the changes outlive a reload. */
const KEPT_MS = 5 * 60_000

const stored = safeSession.getJson(STORAGE_KEY)
let recent = Array.isArray(stored) ? (stored as RecentChange[]) : []
const listeners = new Set<(change: MarkChange) => void>()

export function announceMark(change: MarkChange) {
  const now = Date.now()
  recent = recent.filter(({ at }) => now - at <= KEPT_MS)
  recent.push({ change, at: now, userId: currentUserId() })
  safeSession.setJson(STORAGE_KEY, recent)
  listeners.forEach((tell) => tell(change))
}

/**
 * Hears of every mark while the component is there, wherever it was set. Whatever keeps records of
 * its own writes it into them: then each place shows the same, also after a late refusal. Records
 * that were kept for the way back are told first what they have missed since `keptAt`.
 */
export function useMarkChanges(onChange: (change: MarkChange) => void, keptAt = Infinity) {
  const tell = useEffectEvent(onChange)
  useLayoutEffect(() => {
    const userId = currentUserId()
    for (const one of recent) if (one.at >= keptAt && one.userId === userId) tell(one.change)
  }, [keptAt])
  useLayoutEffect(() => {
    const listener = (change: MarkChange) => tell(change)
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }, [])
}
