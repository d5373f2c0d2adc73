import { useEffect } from 'react'
import {
  addressIn,
  isValidLocale,
  languageTag,
  LOCALE_STORAGE_KEY,
  type Locale,
} from '#/core/language/locale'
import { safeLocal } from '#/core/safeStorage'

/** Every link keeps it: only a choice in the settings changes the language of a loaded page. */
let inView: Locale | undefined

/** A step to a page from before that choice shows it in the language chosen. */
function keepLanguage() {
  const before = window.location.pathname.split('/')[1]
  if (!inView || !isValidLocale(before) || before === inView) return
  window.history.replaceState(window.history.state, '', addressIn(inView))
}
// The router listens later, and so never hears of the old address.
if (typeof window !== 'undefined') window.addEventListener('popstate', keepLanguage)

/** The next visit to "/" leads to the language last seen; screen readers and fonts go by the page's. */
export function usePageLanguage(locale: Locale) {
  useEffect(() => {
    inView = locale
    safeLocal.set(LOCALE_STORAGE_KEY, locale)
    document.documentElement.lang = languageTag(locale)
  }, [locale])
}
