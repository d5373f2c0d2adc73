import { isValidLocale } from '#/core/locale'
import { canGoBackInSite } from '#/navigation/inSiteHistory'

/**
 * Whether so many steps back stands a page of ours: not the payment page, for one, even if it is
 * served from the same host.
 */
export function isPageBeforeOurs(steps: number): boolean {
  const navigation = window.navigation as Navigation | undefined
  const index = navigation?.currentEntry?.index
  // Older web views tell only where the first page was opened from.
  if (!navigation || index === undefined || index < 0) return canGoBackInSite()
  const address = navigation.entries()[index - steps]?.url
  return Boolean(address) && isValidLocale(new URL(address!).pathname.split('/')[1])
}
