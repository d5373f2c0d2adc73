import { isValidLocale } from '#/core/locale'
import { entryBefore } from '#/navigation/entryBefore'
import { canGoBackInSite } from '#/navigation/inSiteHistory'

/**
 * Whether so many steps back stands a page of ours: not the payment page, for one, even if it is
 * served from the same host.
 */
export function isPageBeforeOurs(steps: number): boolean {
  const entry = entryBefore(steps)
  if (entry === null) return canGoBackInSite()
  return isValidLocale(entry?.url && new URL(entry.url).pathname.split('/')[1])
}
