import { useState } from 'react'
import { AdLocationCode, useAdSlotContent } from './useAdSlotContent'
import { useAdStore } from './useAdStore'

const useHasSplash = () => useAdSlotContent(AdLocationCode.LOADING_PAGE) !== null

/** Whether the splash ad lies over everything now: nothing is heard or counted beneath it. */
export function useSplashStands(): boolean {
  const canStand = useAdStore((ads) => ads.hasSplashCode)
  return useHasSplash() && canStand
}

/**
 * What opens by itself waits for this: under the splash ad nobody would see it. Then it stays, also
 * beneath a splash ad that comes late.
 */
export function useSplashIsOver(): boolean {
  const hasSplash = useHasSplash()
  const isAwaited = useAdStore((ads) => ads.awaitsSplash && (hasSplash || !ads.loaded))
  const isOver = !useSplashStands() && !isAwaited
  const [wasOver, setWasOver] = useState(isOver)
  if (isOver && !wasOver) setWasOver(true)
  return isOver || wasOver
}
