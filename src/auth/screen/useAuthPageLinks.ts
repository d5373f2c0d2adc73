import { useSearchParams } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { nextPath } from '#/data/auth/nextPath'

/** Signing in and registering lead to the same next page, and to each other without losing it. */
export function useAuthPageLinks(sibling: 'login' | 'register') {
  const locale = useLocale()
  const wanted = useSearchParams()[0].get('next')
  const siblingPath = localePath(locale, `/auth/${sibling}`)
  return {
    nextPath: nextPath(wanted, localePath(locale, '/personal')),
    siblingHref: wanted ? `${siblingPath}?next=${encodeURIComponent(wanted)}` : siblingPath,
  }
}
