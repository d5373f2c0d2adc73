import { useEffectEvent, useLayoutEffect } from 'react'
import { useUserStore } from '#/core/session/useUserStore'

/**
 * Called when a screen goes away, while it can still tell what it holds, or a field that is being
 * typed in: a step back takes the keyboard out of none. Not when they go with their person, who has
 * logged out or made way for another: the next one would find what they have liked.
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
