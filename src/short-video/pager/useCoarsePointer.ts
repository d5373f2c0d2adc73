import { useSyncExternalStore } from 'react'

const query = () =>
  typeof window === 'undefined' ? undefined : window.matchMedia?.('(pointer: coarse)')

/** Whether the page is mainly used with a finger. */
export const useCoarsePointer = () =>
  useSyncExternalStore(
    (changed) => {
      const pointer = query()
      // Older web views know only the outdated pair of methods; there the first answer holds.
      pointer?.addEventListener?.('change', changed)
      return () => pointer?.removeEventListener?.('change', changed)
    },
    () => query()?.matches ?? false,
    () => false,
  )
