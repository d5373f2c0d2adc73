import { App } from '@capacitor/app'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { localePath } from '#/core/language/locale'
import { nativePlatform } from '#/core/native/shell'
import { getOrvaneTranslations } from '#/core/language/translations'
import { useUIStore } from '#/core/useUIStore'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { canGoBackInSite } from '#/navigation/history/inSiteHistory'
import { getNavigationList } from '#/navigation/navigationList'
import { toast } from '#/ui/feedback'
import { closeTopLayer } from '#/ui/layers/useLayer'

const HOME_TAB = 'creation'
/** A second press within this time leaves the app. */
const EXIT_MS = 2000

/** Closes what lies on top of the page; true when that was all the press was for. */
function closeOverlay(): boolean {
  const ui = useUIStore.getState()
  if (ui.isAuthRecoveryModalOpen) return true
  if (ui.isLoginModalOpen) {
    ui.hideLoginModal()
    return true
  }
  if (ui.isLoginPromptDrawerOpen) {
    ui.hideLoginPromptDrawer()
    // For someone signed in the drawer is not in view, so the press meant something else.
    if (!isSignedIn(useUserStore.getState())) return true
  }
  if (closeTopLayer()) return true
  if (ui.isDailyCheckinModalOpen) {
    // Its code is still on the way.
    ui.hideDailyCheckinModal()
    return true
  }
  if (ui.closeInPageMediaViewer) {
    ui.closeInPageMediaViewer()
    return true
  }
  const sidebar = document.querySelector('.pc-sidebar')
  if (
    !ui.isDesktop &&
    ui.isSidebarOpen &&
    sidebar &&
    getComputedStyle(sidebar).display !== 'none'
  ) {
    ui.setSidebarOpen(false)
    return true
  }
  return false
}

/** Android's back button: closes an overlay, leads to the home tab, goes back, leaves the app. */
export function useAndroidBackButton() {
  const { pathname } = useLocation()
  const navigate = useNavigate()
  const hintShownAt = useRef(0)

  const goBack = useEffectEvent((canGoBack: boolean) => {
    if (closeOverlay()) return

    const [locale = '', section, ...deeper] = pathname.split('/').filter(Boolean)
    const tabs = getNavigationList(getOrvaneTranslations(locale))
    const tab = deeper.length ? undefined : tabs.find(({ route }) => route === `/${section}`)
    if (tab && tab.key !== HOME_TAB) {
      hintShownAt.current = 0
      const home = tabs.find(({ key }) => key === HOME_TAB)!
      void navigate(localePath(locale, home.route), { replace: true })
    } else if (!tab && (canGoBack || canGoBackInSite())) {
      void navigate(-1)
    } else if (Date.now() - hintShownAt.current < EXIT_MS) {
      App.exitApp().catch((error) => console.error('Failed to leave the app:', error))
    } else {
      hintShownAt.current = Date.now()
      toast.info('再次返回退出应用')
    }
  })

  useEffect(() => {
    if (nativePlatform() !== 'android') return
    const listener = App.addListener('backButton', ({ canGoBack }) => goBack(canGoBack))
    listener.catch((error) => console.error('Failed to follow the back button:', error))
    return () => void listener.then((handle) => handle.remove()).catch(() => {})
  }, [])
}
