import { type ReactNode } from 'react'
import { useLocation } from 'react-router'
import { lazyExtra } from '#/core/lazyExtra'
import { useLocale } from '#/core/locale'
import { isNativeShell } from '#/core/native/shell'
import { useUIStore } from '#/core/useUIStore'
import { InviteCodeCapture } from '#/auth/InviteCodeCapture'
import { useAdStore } from '#/data/ads/useAdStore'
import { useHasPendingOrder } from '#/data/credits/useHasPendingOrder'
import { AdConfigLoader } from '#/growth/AdConfigLoader'
import { GuestDownloadPopup } from '#/growth/GuestDownloadPopup'
import { IncompatibleBrowserPrompt } from '#/growth/IncompatibleBrowserPrompt'
import { NavigationTransitionProvider } from '#/navigation/NavigationTransition'
import { ContactOfficialFloatingEntry } from '#/notifications/ContactOfficialFloatingEntry'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { lazyLayer } from '#/ui/layers/lazyLayer'
import { DocumentTitleSync } from './DocumentTitleSync'
import { MobileBottomTabBar } from './MobileBottomTabBar'
import { NavigationLoadingOverlay } from './NavigationLoadingOverlay'
import { PageTrackers } from './PageTrackers'
import { AppSidebar } from './sidebar/AppSidebar'
import styles from './FullFrame.module.css'

// What is imported above draws nothing at first and loads what it shows by itself.
const LoginPromptDrawer = lazyLayer(() => import('#/auth/LoginPromptDrawer'))
const DailyCheckinModal = lazyLayer(() => import('#/credits/DailyCheckinModal'))
const ContactOfficialModal = lazyLayer(() => import('#/notifications/ContactOfficialModal'))
const OrderFollowUp = lazyExtra(() => import('#/credits/orders/OrderFollowUp'))
const SuspendAdCarousel = lazyExtra(() => import('#/growth/SuspendAdCarousel'))
const BottomAdCarousel = lazyExtra(() => import('#/growth/BottomAdCarousel'))
const SplashAd = lazyExtra(() => import('#/growth/SplashAd'))
const AppUpdateModal = lazyExtra(() => import('#/growth/AppUpdateModal'))

/** The frame of all ordinary pages, with the global pieces of every area. */
export function FullFrame({ children }: { children: ReactNode }) {
  const locale = useLocale()
  const isCheckin = useLocation().pathname.endsWith('/daily-checkin')
  const isDesktop = useUIStore((ui) => ui.isDesktop)
  const isPromptOpen = useUIStore((ui) => ui.isLoginPromptDrawerOpen)
  const hidePrompt = useUIStore((ui) => ui.hideLoginPromptDrawer)
  const isCheckinOpen = useUIStore((ui) => ui.isDailyCheckinModalOpen)
  const hideCheckin = useUIStore((ui) => ui.hideDailyCheckinModal)
  const isContactOpen = useUIStore((ui) => ui.isContactOfficialOpen)
  const setContactOpen = useUIStore((ui) => ui.setContactOfficialOpen)
  const hasOrder = useHasPendingOrder()
  const withAds = useAdStore((ads) => ads.loaded && ads.visibility.globalBottom)
  const withSplash = useAdStore((ads) => ads.loaded && ads.visibility.splash)

  return (
    <>
      <BrowserOnly>
        <InviteCodeCapture />
      </BrowserOnly>
      <DocumentTitleSync />
      <AdConfigLoader />
      <PageTrackers />
      <NavigationTransitionProvider locale={locale}>
        <div
          id="page-scroll-container"
          className={`${styles.container} ${isCheckin ? styles.checkin : ''}`}
        >
          <BrowserOnly fallback={<div className={styles.sidebarPlace} />}>
            {/* Phones never see it, so they do without its requests as well. */}
            {isDesktop && <AppSidebar />}
          </BrowserOnly>
          <main className={styles.main}>
            <div className={styles.content}>
              <div className={styles.page}>{children}</div>
              <NavigationLoadingOverlay />
              <WhenFirst wanted={isPromptOpen} onClose={hidePrompt}>
                <LoginPromptDrawer show={isPromptOpen} onClose={hidePrompt} />
              </WhenFirst>
              <div className={styles.floating} data-skip-media-release>
                <ContactOfficialFloatingEntry />
                <WhenFirst wanted={withAds}>
                  <SuspendAdCarousel />
                  <BottomAdCarousel />
                </WhenFirst>
              </div>
            </div>
          </main>
          <MobileBottomTabBar />
          <IncompatibleBrowserPrompt />
          <GuestDownloadPopup />
          <BrowserOnly>{isNativeShell() && <AppUpdateModal />}</BrowserOnly>
          <WhenFirst wanted={withSplash}>
            <SplashAd />
          </WhenFirst>
          <WhenFirst wanted={isCheckinOpen} onClose={hideCheckin}>
            <DailyCheckinModal />
          </WhenFirst>
          <WhenFirst wanted={isContactOpen} onClose={() => setContactOpen(false)}>
            <ContactOfficialModal
              visible={isContactOpen}
              onClose={() => setContactOpen(false)}
              locale={locale}
            />
          </WhenFirst>
          <WhenFirst wanted={hasOrder}>
            <OrderFollowUp />
          </WhenFirst>
        </div>
      </NavigationTransitionProvider>
    </>
  )
}
