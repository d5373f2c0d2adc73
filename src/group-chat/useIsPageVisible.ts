import { useSyncExternalStore } from 'react'

const follow = (tell: () => void) => {
  document.addEventListener('visibilitychange', tell)
  return () => document.removeEventListener('visibilitychange', tell)
}

/** False while another tab or app is in front. */
export const useIsPageVisible = () =>
  useSyncExternalStore(
    follow,
    () => !document.hidden,
    () => true,
  )
