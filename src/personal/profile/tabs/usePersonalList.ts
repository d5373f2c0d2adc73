import { useEffect, useRef, useState } from 'react'
import { usePagedList } from '#/core/requests/usePagedList'
import { useCurrentUserId } from '#/core/session/currentUser'
import { PERSONAL_LIST_PAGE_SIZE } from '#/data/users/userProfileApi'

/**
 * A list of the signed-in person under one tab. It is read when the tab is first opened and anew
 * whenever people come back to it, while the items stay in view.
 */
export function usePersonalList<T>(
  fetchPage: Parameters<typeof usePagedList<T>>[0],
  isActive: boolean,
  isGone?: (item: T) => boolean,
) {
  const userId = useCurrentUserId()
  const [isWanted, setWanted] = useState(isActive)
  if (isActive && !isWanted) setWanted(true)
  const list = usePagedList(fetchPage, (isWanted && userId) || null, {
    size: PERSONAL_LIST_PAGE_SIZE,
    isGone,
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
