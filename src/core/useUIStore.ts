/*
 * Keeps the interface state that distant components share: the sidebar, facts about the viewport,
 * and which dialogs and overlays are open. Components subscribe to single fields through
 * selectors, and the actions merge their fields into the state with `set`. Persisting is limited
 * to the sidebar, so a reload starts with every overlay closed.
 */
import { create } from 'zustand'
import { persist } from 'zustand/middleware'
import { safeStorage } from './safeStorage'

type LoginModalMode = 'login' | 'register' | 'forgot-password'

export interface UiState {
  isSidebarOpen: boolean
  /** For behaviour only; layout by width is CSS. */
  isDesktop: boolean
  /** The native shell's bottom inset in px. */
  bottomHeight: number
  isLoginModalOpen: boolean
  loginModalMode: LoginModalMode
  loginModalExpired: boolean
  isLoginPromptDrawerOpen: boolean
  mediaViewerOverlayOpen: boolean
  /**
   * Null while no viewer has registered a way to close it.
   */
  closeInPageMediaViewer: (() => void) | null
  isDailyCheckinModalOpen: boolean
  isAuthRecoveryModalOpen: boolean
  isContactOfficialOpen: boolean

  toggleSidebar: () => void
  setSidebarOpen: (open: boolean) => void
  setIsDesktop: (isDesktop: boolean) => void
  setBottomHeight: (px: number) => void
  showLoginModal: (options?: { mode?: LoginModalMode; expired?: boolean }) => void
  hideLoginModal: () => void
  switchLoginModalMode: (mode: LoginModalMode) => void
  showLoginPromptDrawer: () => void
  hideLoginPromptDrawer: () => void
  setMediaViewerOverlayOpen: (open: boolean) => void
  setCloseInPageMediaViewer: (close: (() => void) | null) => void
  showDailyCheckinModal: () => void
  hideDailyCheckinModal: () => void
  showAuthRecoveryModal: () => void
  hideAuthRecoveryModal: () => void
  setContactOfficialOpen: (open: boolean) => void
}

export const useUIStore = create<UiState>()(
  persist(
    (set) => ({
      isSidebarOpen: true,
      isDesktop: true,
      bottomHeight: 0,
      isLoginModalOpen: false,
      loginModalMode: 'login',
      loginModalExpired: false,
      isLoginPromptDrawerOpen: false,
      mediaViewerOverlayOpen: false,
      closeInPageMediaViewer: null,
      isDailyCheckinModalOpen: false,
      isAuthRecoveryModalOpen: false,
      isContactOfficialOpen: false,

      // Reads the current state inside `set`, so two toggles in a row cancel out.
      toggleSidebar: () => set(({ isSidebarOpen }) => ({ isSidebarOpen: !isSidebarOpen })),
      setSidebarOpen: (isSidebarOpen) => set({ isSidebarOpen }),
      setIsDesktop: (isDesktop) => set({ isDesktop }),
      setBottomHeight: (bottomHeight) => set({ bottomHeight }),
      // Both options fall back on every call, so an earlier `expired` does not stick:
      // `showLoginModal()` always means mode 'login' and not expired. The prompt drawer closes in
      // the same update, so the two are not shown on top of each other.
      showLoginModal: ({ mode = 'login', expired = false } = {}) =>
        set({
          isLoginModalOpen: true,
          loginModalMode: mode,
          loginModalExpired: expired,
          isLoginPromptDrawerOpen: false,
        }),
      hideLoginModal: () =>
        set({ isLoginModalOpen: false, loginModalMode: 'login', loginModalExpired: false }),
      // Changes the form only; the open flag and the expired mark stay as they are.
      switchLoginModalMode: (loginModalMode) => set({ loginModalMode }),
      showLoginPromptDrawer: () => set({ isLoginPromptDrawerOpen: true }),
      hideLoginPromptDrawer: () => set({ isLoginPromptDrawerOpen: false }),
      setMediaViewerOverlayOpen: (mediaViewerOverlayOpen) => set({ mediaViewerOverlayOpen }),
      // Wrapped in an object because `set` would call a bare function as an updater instead of
      // storing it.
      setCloseInPageMediaViewer: (closeInPageMediaViewer) => set({ closeInPageMediaViewer }),
      showDailyCheckinModal: () => set({ isDailyCheckinModalOpen: true }),
      hideDailyCheckinModal: () => set({ isDailyCheckinModalOpen: false }),
      showAuthRecoveryModal: () => set({ isAuthRecoveryModalOpen: true }),
      hideAuthRecoveryModal: () => set({ isAuthRecoveryModalOpen: false }),
      setContactOfficialOpen: (isContactOfficialOpen) => set({ isContactOfficialOpen }),
    }),
    {
      name: 'ui-storage',
      storage: safeStorage<Pick<UiState, 'isSidebarOpen'>>(),
      // Only what is picked here reaches storage. A field added here must survive JSON, which the
      // viewer's close function would not, and belongs in the `Pick` above as well.
      partialize: ({ isSidebarOpen }) => ({ isSidebarOpen }),
    },
  ),
)
