import { useEffect, useEffectEvent } from 'react'
import { useSearchParams } from 'react-router'
import { useInBrowser } from '#/ui/BrowserOnly'

export type WallType = 'video' | 'image'
export type WallSort = 'hot' | 'latest'

/** What the wall shows, as its address says; an address that does not say it gets it. */
export function useWallFilter() {
  const [query, setQuery] = useSearchParams()
  const inBrowser = useInBrowser()
  const type: WallType = inBrowser && query.get('type') === 'image' ? 'image' : 'video'
  const sort: WallSort = inBrowser && query.get('sort') === 'latest' ? 'latest' : 'hot'

  const choose = (chosen: { type?: WallType; sort?: WallSort }) =>
    setQuery(
      (current) => {
        for (const [key, value] of Object.entries({ type, sort, ...chosen }))
          current.set(key, value)
        return current
      },
      { replace: true, preventScrollReset: true },
    )
  const isIncomplete = inBrowser && (query.get('type') !== type || query.get('sort') !== sort)
  const complete = useEffectEvent(() => choose({}))
  // Once: said again while people are leaving, it would call them back.
  useEffect(() => {
    if (isIncomplete) complete()
  }, [isIncomplete])
  return { type, sort, choose, isKnown: inBrowser }
}
