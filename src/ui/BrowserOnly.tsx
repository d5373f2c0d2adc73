import { useSyncExternalStore, type ReactNode } from 'react'

const never = () => () => {}

/** False while a static page is drawn and hydrates, true right after. */
export const useInBrowser = () =>
  useSyncExternalStore(
    never,
    () => true,
    () => false,
  )

/**
 * For what only the browser knows (query, stored values, time, window width) and for lazy pieces:
 * the static page has the placeholder in its place, and the rest of it does not wait.
 */
export function BrowserOnly({
  children,
  fallback = null,
}: {
  children: ReactNode
  fallback?: ReactNode
}) {
  return useInBrowser() ? children : fallback
}
