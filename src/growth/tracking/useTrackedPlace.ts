import { useMemo, useSyncExternalStore } from 'react'
import { useLocation } from 'react-router'
import { useLocale } from '#/core/language/locale'
import {
  getDocumentTitleOverride,
  subscribeDocumentTitleOverride,
} from '#/navigation/documentTitle'

/** All that the key and the name of a page depend on; a new record whenever any of it changes. */
export interface TrackedPlace {
  locale: string
  pathname: string
  search: string
  titleOverride: string | null
}

export function useTrackedPlace(): TrackedPlace {
  const locale = useLocale()
  const { pathname, search } = useLocation()
  const titleOverride = useSyncExternalStore(
    subscribeDocumentTitleOverride,
    getDocumentTitleOverride,
    () => null,
  )
  return useMemo(
    () => ({ locale, pathname, search, titleOverride }),
    [locale, pathname, search, titleOverride],
  )
}
