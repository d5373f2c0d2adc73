import { useCallback, useEffect, useRef } from 'react'
import { useSearchParams } from 'react-router'

export type CenterView = 'system' | 'groups'

/** What of the notification centre its address names, so that a reload shows the same again. */
export function readCenterAddress(query: URLSearchParams) {
  const openGroupId = query.get('groupId')?.trim() || null
  const view: CenterView = openGroupId || query.get('center') === 'groups' ? 'groups' : 'system'
  const openSettingsTab = openGroupId && query.get('settings') === 'applications'
  return { view, openGroupId, openSettingsTab: openSettingsTab ? ('applications' as const) : null }
}

/** The way to another view or room: it takes the place of the current entry, so that a step back leaves the centre. */
export function useCenterAddress() {
  const [query, setQuery] = useSearchParams()
  const isThere = useRef(false)
  useEffect(() => {
    isThere.current = true
    return () => {
      isThere.current = false
    }
  }, [])

  const go = useCallback(
    (view: CenterView, groupId?: string | null) => {
      // A late answer must not bring back people who have left.
      if (!isThere.current) return
      const next = new URLSearchParams(query)
      for (const key of ['center', 'groupId', 'settings']) next.delete(key)
      if (view === 'groups') next.set('center', 'groups')
      if (groupId) next.set('groupId', groupId)
      if (next.toString() !== query.toString()) {
        setQuery(next, { replace: true, preventScrollReset: true })
      }
    },
    [query, setQuery],
  )
  return { ...readCenterAddress(query), go }
}
