import { useSyncExternalStore } from 'react'
import { useUserStore } from './useUserStore'

/**
 * Whether the session has been restored from storage: false while a static page hydrates, true
 * right after. Until then draw and do neither the signed-in nor the signed-out thing.
 */
export const useAuthHydration = () =>
  useSyncExternalStore(
    (changed) => useUserStore.persist.onFinishHydration(changed),
    () => useUserStore.persist.hasHydrated(),
    () => false,
  )
