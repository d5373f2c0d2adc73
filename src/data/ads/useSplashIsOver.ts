import { AdSlotEnum } from './adSlotEnum'
import { useAdStore } from './useAdStore'
import { useAdVisible } from './useAdVisible'

/** What opens by itself waits for this: under the splash ad nobody would see it, nor that a key closes it. */
export function useSplashIsOver(): boolean {
  const isDue = useAdVisible(AdSlotEnum.SPLASH)
  const isClosed = useAdStore((ads) => ads.isSplashClosed)
  return !isDue || isClosed
}
