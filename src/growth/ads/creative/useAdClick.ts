import { useNavigate } from 'react-router'
import { openOutside } from '#/core/addresses/safeAddresses'
import { localePath, useLocale } from '#/core/language/locale'
import type { AdItem } from '#/data/ads/adSlots'
import { reportAdClick } from '#/data/ads/reportAd'
import { buildDownloadPagePath } from '#/growth/download/downloadPaths'

const INSIDE = 'inner://'

/** Reports a click on an ad and follows it: into the product, to the app's download, or outside. */
export function useAdClick() {
  const locale = useLocale()
  const navigate = useNavigate()
  return ({ adId, url }: AdItem) => {
    reportAdClick(adId)
    const target = url?.trim()
    if (!target) return
    if (target.startsWith(INSIDE)) {
      const path = target.slice(INSIDE.length)
      void navigate(localePath(locale, path.startsWith('/') ? path : `/${path}`))
    } else if (target.startsWith('download://')) void navigate(buildDownloadPagePath(locale))
    else openOutside(target)
  }
}
