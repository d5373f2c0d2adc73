import { useEffect, useRef, useState } from 'react'
import type { FetchPage, PagedListOptions } from '#/core/requests/usePagedList'
import { useCurrentUserId } from '#/core/session/currentUser'
import { PERSONAL_LIST_PAGE_SIZE } from '#/data/users/userProfileApi'
import type { PersonalTab } from '#/navigation/paths/profilePaths'
import { useKeptList } from '#/ui/lists/useKeptList'

/**
 * A list of the signed-in person under one tab. It is read when the tab is first opened and anew
 * whenever people come back to it, while the items stay in view.
 */
export function usePersonalList<T>(
  fetchPage: FetchPage<T>,
  tab: PersonalTab,
  activeTab: PersonalTab,
  options?: PagedListOptions<T>,
) {
  const isActive = tab === activeTab
  const userId = useCurrentUserId()
  const [isWanted, setWanted] = useState(isActive)
  if (isActive && !isWanted) setWanted(true)
  // `forgetLeft` is called with these names.
  const list = useKeptList(fetchPage, isWanted && userId ? `own ${tab} ${userId}` : null, {
    size: PERSONAL_LIST_PAGE_SIZE,
    ...options,
  })

  const { refresh } = list
  const hasBeenLeft = useRef(false)
  useEffect(() => {
    if (!isActive) return
    if (hasBeenLeft.current) void refresh()
    return () => {
      hasBeenLeft.current = true
    }
  }, [isActive, refresh])
  return list
}
