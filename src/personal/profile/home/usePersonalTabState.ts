import { useCallback, useEffect, useState } from 'react'
import { useLocation, useSearchParams } from 'react-router'
import { parsePersonalTabParam, PERSONAL_TAB_QUERY_KEY } from '#/navigation/paths/profilePaths'

/** The tab that the address names; an address without one gets it. */
export function usePersonalTabState() {
  const { pathname, search } = useLocation()
  const [query, setQuery] = useSearchParams()
  const setActiveTab = useCallback(
    (tab: string) =>
      setQuery(
        (current) => {
          current.set(PERSONAL_TAB_QUERY_KEY, parsePersonalTabParam(tab))
          return current
        },
        { replace: true, preventScrollReset: true },
      ),
    [setQuery],
  )

  const isMissing = !query.has(PERSONAL_TAB_QUERY_KEY)
  useEffect(() => {
    if (isMissing) setActiveTab('works')
  }, [isMissing, setActiveTab])

  // Where people come from is where a viewer that was opened by its address leads back to.
  const [viewerBackTo] = useState(pathname + search)
  return {
    activeTab: parsePersonalTabParam(query.get(PERSONAL_TAB_QUERY_KEY)),
    setActiveTab,
    viewerBackTo,
  }
}
