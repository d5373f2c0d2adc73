import { useState } from 'react'

/**
 * What people change in a layer that stays mounted. It starts from `initial` at every opening, and
 * again when something in `source` changes while the layer is open.
 */
export function useWorkingCopy<T>(
  visible: boolean,
  initial: T,
  source: readonly unknown[] = [initial],
) {
  const [copy, setCopy] = useState(initial)
  const [last, setLast] = useState({ visible, source })
  const hasChanged = source.some((value, index) => value !== last.source[index])
  if (visible !== last.visible || (visible && hasChanged)) {
    setLast({ visible, source })
    if (visible) setCopy(initial)
  }
  return [copy, setCopy] as const
}
