import { useEffectEvent, useLayoutEffect } from 'react'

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

const listeners = new Set<(change: MarkChange) => void>()

export const announceMark = (change: MarkChange) => listeners.forEach((tell) => tell(change))

/**
 * Hears of every mark while the component is there, wherever it was set. Whatever keeps records of
 * its own writes it into them: then each place shows the same, also after a late refusal.
 */
export function useMarkChanges(onChange: (change: MarkChange) => void) {
  const tell = useEffectEvent(onChange)
  useLayoutEffect(() => {
    const listener = (change: MarkChange) => tell(change)
    listeners.add(listener)
    return () => void listeners.delete(listener)
  }, [])
}
