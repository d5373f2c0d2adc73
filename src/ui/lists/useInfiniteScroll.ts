import { useCallback, useRef, useState, type RefObject } from 'react'

interface Options {
  enabled?: boolean
  hasMore?: boolean
  /** Must be true from the moment the load starts until the new page is in place. */
  isLoading?: boolean
  /** The scroll container, where it is not the nearest one marked as such. */
  rootRef?: RefObject<Element | null>
  rootMargin?: string
  threshold?: number
}

/** Loads the next page when the element given to `lastElementRef` comes near the visible area. */
export function useInfiniteScroll(
  load: () => Promise<unknown>,
  {
    enabled = true,
    hasMore = true,
    isLoading = false,
    rootRef,
    rootMargin = '120px 0px',
    threshold = 0,
  }: Options = {},
) {
  const [error, setError] = useState<unknown>(null)
  const observer = useRef<IntersectionObserver>(null)

  const loadMore = useCallback(async () => {
    if (!enabled || isLoading || !hasMore) return
    setError(null)
    try {
      await load()
    } catch (failure) {
      setError(failure)
      console.error('加载失败:', failure)
    }
  }, [enabled, isLoading, hasMore, load])

  // A new function whenever anything changes, so that React hands it the element again: a new
  // observer reports at once, and short pages follow each other until the element is out of reach.
  const lastElementRef = useCallback(
    (element: Element | null) => {
      observer.current?.disconnect()
      observer.current = null
      if (!element || !enabled) return
      observer.current = new IntersectionObserver(
        // On a busy phone several reports come together: the last one tells how things are.
        (entries) => {
          if (entries[entries.length - 1]!.isIntersecting && !error) void loadMore()
        },
        // Without it the margin would count for nothing: the container cuts the element off.
        { root: rootRef?.current ?? element.closest('.overflow-y-auto'), rootMargin, threshold },
      )
      observer.current.observe(element)
    },
    [enabled, error, loadMore, rootRef, rootMargin, threshold],
  )

  return { lastElementRef, loadMore, reset: useCallback(() => setError(null), []), error }
}
