import { PanelLeftClose } from 'lucide-react'
import { useMemo, type ReactNode } from 'react'
import { useLocation } from 'react-router'
import { localePath, useLocale } from '#/core/language/locale'
import { settings } from '#/core/settings'
import { useTexts } from '#/core/language/texts'
import { getOrvaneTranslations } from '#/core/language/translations'
import { useUIStore } from '#/core/useUIStore'
import { AdSlotEnum } from '#/data/ads/adSlotEnum'
import { useAdVisible } from '#/data/ads/useAdVisible'
import { execGTagEvent } from '#/data/tracking/analyticsTag'
import { AppNavLink } from '#/navigation/AppNavLink'
import { getPathnameFromAppHref, getSearchFromAppHref, homePath } from '#/navigation/paths/appPaths'
import { getNavigationList, reportNavItemClick } from '#/navigation/navigationList'
import { useNavigationTransition } from '#/navigation/NavigationTransition'
import { KvSpin } from '#/ui/states/KvSpin'
import { mapCategoryEntryToSidebarRow, type CategoryEntry } from './categoryRows'
import { resolveSidebarNavKey } from './resolveSidebarNavKey'
import { SidebarNavRow } from './SidebarNavRow'
import { useHotLists } from './useHotLists'
import styles from './AppSidebar.module.css'

function useSelectedKey(): string {
  const { pathname, search } = useLocation()
  const { pendingHref } = useNavigationTransition()
  const path = pendingHref ? getPathnameFromAppHref(pendingHref) : pathname
  const query = pendingHref ? getSearchFromAppHref(pendingHref) : search
  return resolveSidebarNavKey(path, new URLSearchParams(query))
}

/** The left column of wide windows. The phone shell's back button knows it by its plain class. */
export default function AppSidebar() {
  const locale = useLocale()
  const t = useTexts('creation.common')
  const isOpen = useUIStore((ui) => ui.isSidebarOpen)
  const toggle = useUIStore((ui) => ui.toggleSidebar)
  const withBenefits = useAdVisible(AdSlotEnum.AD_PAGE)
  const selectedKey = useSelectedKey()
  const { hotTools, hotTemplates, loading } = useHotLists(locale)
  const items = useMemo(() => getNavigationList(getOrvaneTranslations(locale)), [locale])

  return (
    <aside className={`pc-sidebar ${styles.sidebar} ${isOpen ? '' : styles.folded}`}>
      <AppNavLink className={styles.logo} href={homePath(locale)}>
        {isOpen ? (
          <img src="/logo_title@2x.webp" alt="AI Lunaro" width={142} height={42} />
        ) : (
          <img src="/logo.webp" alt="AI Lunaro" width={40} height={40} />
        )}
      </AppNavLink>

      <nav className={styles.main} aria-label={t('discover')}>
        {isOpen && <h2 className={styles.heading}>{t('discover')}</h2>}
        {items
          .filter((item) => withBenefits || item.key !== 'ad-page')
          .map((item) => (
            <SidebarNavRow
              key={item.key}
              main
              label={item.label}
              icon={item.icon}
              href={localePath(locale, item.route)}
              isSelected={item.key === selectedKey}
              onNavigate={() => reportNavItemClick(item, item.key === selectedKey)}
            />
          ))}
      </nav>

      <div className={styles.more} hidden={!isOpen}>
        <Section title={t('interaction')}>
          <SidebarNavRow label={t('hotTopics')} href={localePath(locale, '/community?tab=topic')} />
          <SidebarNavRow label={t('creator')} href={localePath(locale, '/community?tab=creator')} />
        </Section>
        {loading ? (
          <p className={styles.loading} role="status">
            <KvSpin size={14} />
            {t('loading')}
          </p>
        ) : (
          <>
            <CategoryList title={t('utilityTools')} entries={hotTools} />
            <CategoryList title={t('hotTemplates')} entries={hotTemplates} />
          </>
        )}
      </div>

      <button
        type="button"
        className={styles.toggle}
        onClick={toggle}
        aria-label="Sidebar"
        aria-expanded={isOpen}
      >
        <PanelLeftClose size={18} strokeWidth={1.8} aria-hidden />
      </button>
    </aside>
  )
}

function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className={styles.section}>
      <h2 className={styles.heading}>{title}</h2>
      {children}
    </section>
  )
}

function CategoryList({ title, entries }: { title: string; entries: CategoryEntry[] }) {
  const locale = useLocale()
  return (
    <Section title={title}>
      {entries.map((entry) => {
        const { key, trackAdsClick, ...row } = mapCategoryEntryToSidebarRow(entry, locale)
        const report = () => execGTagEvent('ads', { source: settings.sidebarAdsSource })
        return <SidebarNavRow key={key} {...row} onNavigate={trackAdsClick ? report : undefined} />
      })}
    </Section>
  )
}
