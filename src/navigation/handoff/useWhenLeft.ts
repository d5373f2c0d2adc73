import { useEffectEvent, useLayoutEffect } from 'react'
import { useUserStore } from '#/core/session/useUserStore'

/**
 * Called when the screen goes away, while it can still tell what it holds. Not when it goes with its
 * person, who has logged out or made way for another: the next one would find what they have liked.
 */
export function useWhenLeft(save: () => void) {
  const onLeaving = useEffectEvent(save)
  useLayoutEffect(() => {
    const { takeovers } = useUserStore.getState()
    return () => {
      if (takeovers === useUserStore.getState().takeovers) onLeaving()
    }
  }, [])
}
