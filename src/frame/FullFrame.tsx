import { type ReactNode } from 'react'
import { useLocation } from 'react-router'
import { lazyExtra } from '#/core/lazyExtra'
import { useLocale } from '#/core/language/locale'
import { isNativeShell } from '#/core/native/shell'
import { useUIStore } from '#/core/useUIStore'
import { useHasPendingOrder } from '#/data/credits/useHasPendingOrder'
import { AdConfigLoader } from '#/growth/ads/AdConfigLoader'
import { lazyAd } from '#/growth/ads/lazyAd'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { ContactOfficialFloatingEntry } from '../notifications/contact/ContactOfficialFloatingEntry'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { useClosedByStep } from '#/ui/layers/useClosedByStep'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { DocumentTitleSync } from './DocumentTitleSync'
import { MobileBottomTabBar } from './MobileBottomTabBar'
import { NavigationLoadingOverlay } from './NavigationLoadingOverlay'
import { OpenedFromPages } from './OpenedFromPages'
import { isWideWindow } from './useFrameEffects'
import styles from './FullFrame.module.css'

const loadSidebar = () => import('./sidebar/AppSidebar')
const sidebarPlace = <div className={styles.sidebarPlace} />
const AppSidebar = lazyExtra(loadSidebar, sidebarPlace)
// Phones do without its code; wide windows ask for it together with the first screen.
if (isWideWindow()) loadSidebar().catch(() => {})

// Import a new piece like these. Those imported above draw nothing at first, and load the rest later.
const DailyCheckinModal = lazyLayer(() => import('#/credits/DailyCheckinModal'))
const FrameAds = lazyAd(() => import('#/growth/ads/FrameAds'))
const OrderFollowUp = lazyExtra(() => import('#/credits/orders/OrderFollowUp'))
const AppUpdateModal = lazyExtra(() => import('#/growth/AppUpdateModal'))

/** The frame of all ordinary pages, with the global pieces of every area. */
export function FullFrame({ children }: { children: ReactNode }) {
  const locale = useLocale()
  const isCheckin = useLocation().pathname.endsWith('/daily-checkin')
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const isCheckinOpen = useUIStore((ui) => ui.isDailyCheckinModalOpen)
  const hideCheckin = useUIStore((ui) => ui.hideDailyCheckinModal)
  const hasOrder = useHasPendingOrder()
  // Its own address opens it and steps back by itself, to the page that it then stands over.
  useClosedByStep(isCheckinOpen && !isCheckin, hideCheckin)

  return (
    <>
      <DocumentTitleSync />
      <AdConfigLoader />
      <NavigationTransitionProvider locale={locale}>
        <div
          id="page-scroll-container"
          className={`${styles.container} ${isCheckin ? styles.checkin : ''}`}
        >
          <BrowserOnly fallback={sidebarPlace}>{isDesktop && <AppSidebar />}</BrowserOnly>
          <main className={styles.main}>
            <div className={styles.content}>
              <div className={styles.page}>{children}</div>
              <NavigationLoadingOverlay />
              <OpenedFromPages />
              <div className={styles.floating} data-skip-media-release>
                <ContactOfficialFloatingEntry />
                <FrameAds />
              </div>
            </div>
          </main>
          <MobileBottomTabBar />
          <BrowserOnly>{isNativeShell() && <AppUpdateModal />}</BrowserOnly>
          <WhenFirst wanted={isCheckinOpen} onClose={hideCheckin}>
            <DailyCheckinModal />
          </WhenFirst>
          <WhenFirst wanted={hasOrder}>
            <OrderFollowUp />
          </WhenFirst>
        </div>
      </NavigationTransitionProvider>
    </>
  )
}
