import { isValidLocale } from '#/core/language/locale'
import { entryBefore } from '#/navigation/history/entryBefore'
import { canGoBackInSite } from '#/navigation/history/inSiteHistory'

/**
 * Whether so many steps back stands a page of ours: not the payment page, for one, even if it is
 * served from the same host.
 */
export function isPageBeforeOurs(steps: number): boolean {
  const entry = entryBefore(steps)
  if (entry === null) return canGoBackInSite(steps)
  return isValidLocale(entry?.url && new URL(entry.url).pathname.split('/')[1])
}
