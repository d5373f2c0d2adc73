import { useMemo } from 'react'
import { useLocation } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { getOrvaneTranslations } from '#/core/language/translations'
import { AdSlotEnum } from '#/data/ads/adSlotEnum'
import { useAdVisible } from '#/data/ads/useAdVisible'
import { AppNavLink } from '#/navigation/AppNavLink'
import {
  getBottomTabKeyFromAbsolutePath,
  getPathnameFromAppHref,
  withoutLocale,
} from '#/navigation/paths/appPaths'
import { getNavigationList, reportNavItemClick } from '#/navigation/navigationList'
import { useNavigationTransition } from '#/navigation/NavigationTransition'
import styles from './MobileBottomTabBar.module.css'

/** The phone's way between the main screens; on no page below them. Wide windows have the sidebar. */
export function MobileBottomTabBar() {
  const locale = useLocale()
  const path = withoutLocale(useLocation().pathname, locale)
  const { pendingHref } = useNavigationTransition()
  const withBenefits = useAdVisible(AdSlotEnum.AD_PAGE)
  const items = useMemo(() => getNavigationList(getOrvaneTranslations(locale)), [locale])
  if (!items.some((item) => item.route === path)) return null

  const current =
    (pendingHref && getBottomTabKeyFromAbsolutePath(getPathnameFromAppHref(pendingHref), locale)) ||
    path.slice(1)
  // There is room for five: the benefits take the place of the works wall, which counts as creation.
  const left = withBenefits ? 'works-wall' : 'ad-page'
  const active = withBenefits && current === 'works-wall' ? 'creation' : current

  return (
    <div className={styles.strip}>
      <nav className={styles.bar} aria-label="Bottom navigation">
        {items
          .filter((item) => item.key !== left)
          .map((item) => (
            <AppNavLink
              key={item.key}
              className={styles.tab}
              href={localePath(locale, item.route)}
              aria-current={item.key === active ? 'page' : undefined}
              onNavigate={() => reportNavItemClick(item, item.key === active)}
            >
              {item.icon}
              <span>{item.label}</span>
            </AppNavLink>
          ))}
      </nav>
    </div>
  )
}
