import { useSyncExternalStore } from 'react'

const installed = () => window.matchMedia('(display-mode: standalone)')

function subscribe(changed: () => void) {
  const media = installed()
  media.addEventListener?.('change', changed)
  return () => media.removeEventListener?.('change', changed)
}

/** Whether the page runs as an installed web app; null while a static page hydrates. */
export const useIsPwaStandalone = () =>
  useSyncExternalStore<boolean | null>(
    subscribe,
    () => installed().matches || (navigator as { standalone?: boolean }).standalone === true,
    () => null,
  )
