import { useState } from 'react'
import { useLeaving, useReturn } from './useReturn'

/**
 * What a page shows over itself without an address of its own, such as one item of its list. Who steps
 * back from where that led finds it open again. The key is null as long as it is not known.
 */
export function useOpened<T extends object>(key: string | null) {
  const left = useReturn<{ opened: T }>(key)
  const [known, setKnown] = useState<typeof left>(null)
  const [opened, setOpened] = useState<T | null>(null)
  if (left !== known) {
    setKnown(left)
    setOpened(left && left.opened)
  }
  useLeaving(key, () => opened && { opened })
  return [opened, setOpened, left?.savedAt] as const
}
