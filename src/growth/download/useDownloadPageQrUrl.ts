import { useMemo } from 'react'
import { localePath } from '#/core/language/locale'
import { settings } from '#/core/settings'
import { setAttribution } from '#/data/attribution/attributedUrl'
import { readStoredUtm, readUtmFromLocationSearch } from '#/data/attribution/utmAttribution'
import { useInBrowser } from '#/ui/BrowserOnly'
import { buildDownloadPagePath } from './downloadPaths'

/** The download page as a phone finds it, with where this visitor came from. */
function qrUrl(locale: string): string {
  const query = new URLSearchParams({ auto_download: '1' })
  setAttribution(query, { ...readStoredUtm(), ...readUtmFromLocationSearch() })
  return `${window.location.origin}${localePath(locale, '/download')}?${query}`
}

/** What a code for "scan to download" holds. Static pages know the product's main address only. */
export function useDownloadPageQrUrl(locale: string): string {
  const inBrowser = useInBrowser()
  return useMemo(
    () =>
      inBrowser
        ? qrUrl(locale)
        : settings.mainOrigin.replace(/\/+$/, '') + buildDownloadPagePath(locale, true),
    [inBrowser, locale],
  )
}
