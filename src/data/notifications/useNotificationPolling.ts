import { useEffect } from 'react'
import { bootstrapNotificationPolling, useNotificationStore } from './useNotificationStore'

/** Keeps the unread count fresh while the calling piece is mounted. */
export function useNotificationPolling({ enabled = true } = {}): void {
  useEffect(() => {
    if (!enabled) return
    const { subscribe, unsubscribe } = useNotificationStore.getState()
    bootstrapNotificationPolling()
    subscribe()
    return unsubscribe
  }, [enabled])
}
