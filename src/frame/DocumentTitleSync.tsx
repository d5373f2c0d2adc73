import { useLayoutEffect, useSyncExternalStore } from 'react'
import { useLocation } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { getTranslations } from '#/core/language/translations'
import {
  getDocumentTitleOverride,
  resolveDocumentTitle,
  subscribeDocumentTitleOverride,
} from '#/navigation/documentTitle'

export function DocumentTitleSync() {
  const locale = useLocale()
  const { pathname } = useLocation()
  const ownTitle = useSyncExternalStore(
    subscribeDocumentTitleOverride,
    getDocumentTitleOverride,
    () => null,
  )
  useLayoutEffect(() => {
    const { metadata } = getTranslations(locale)
    document.title = resolveDocumentTitle(pathname, locale, metadata, ownTitle)
    // Named when it had the focus; see `focusStart`.
    document.querySelector('main[aria-label]')?.setAttribute('aria-label', document.title)
  }, [locale, pathname, ownTitle])
  return null
}
