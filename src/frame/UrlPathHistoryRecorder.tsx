/*
 * Draws nothing; passes path and query to the path history on mount and whenever either changes.
 */
import { useEffect } from 'react'
import { useLocation } from 'react-router'
import { pushUrlPathHistory } from '#/navigation/history/urlPathHistory'

export function UrlPathHistoryRecorder() {
  const { pathname, search } = useLocation()
  useEffect(() => pushUrlPathHistory(pathname, search), [pathname, search])
  return null
}
