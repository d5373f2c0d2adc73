import type { ReactNode } from 'react'
import { useLocation } from 'react-router'
import { useFirstScreenLoaded } from '#/core/firstScreenLoaded'
import { lazyExtra } from '#/core/lazyExtra'
import { isAuthPage } from '#/core/session/sessionRecovery'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useLocale } from '#/core/language/locale'
import { isNativeShell } from '#/core/native/shell'
import { ensureInSiteHistoryTracking } from '#/navigation/history/inSiteHistory'
import { BrowserOnly } from '#/ui/BrowserOnly'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { ActivityStatusLoader } from './session/ActivityStatusLoader'
import { FullFrame } from './FullFrame'
import { ReducedFrame } from './ReducedFrame'
import { SessionModals } from './session/SessionModals'
import { SessionSync } from './session/SessionSync'
import { usePageLanguage } from './usePageLanguage'
import { useSingleTaps } from './useSingleTaps'
import {
  useDesktopFlag,
  useFocusAboveTabBar,
  useFocusOnNewPage,
  useWindowAtTop,
} from './useFrameEffects'

const NativeShellEffects = lazyExtra(() => import('./native/NativeShellEffects'))
const PageTrackers = lazyExtra(() => import('./PageTrackers'))
const NewVisitorPieces = lazyExtra(() => import('./NewVisitorPieces'))
const GroupChatSocketBridge = lazyExtra(() => import('#/group-chat/GroupChatSocketBridge'))

ensureInSiteHistoryTracking()

/**
 * Surrounds every page below a locale and stays while people move between them. What stands beside
 * the frame keeps running when they come from signing in, which has a frame of its own.
 */
export function LocaleAppFrame({ children }: { children: ReactNode }) {
  const { pathname } = useLocation()
  usePageLanguage(useLocale())
  useDesktopFlag()
  useWindowAtTop(pathname)
  useFocusOnNewPage(pathname)
  useFocusAboveTabBar()
  useSingleTaps()

  const signedIn = useUserStore(isSignedIn)
  // All that the last person has written and opened goes with them.
  const takeovers = useUserStore((session) => session.takeovers)
  // Elsewhere nobody misses the chat line in the first seconds.
  const isChatTime = useFirstScreenLoaded() || pathname.includes('/notifications')
  const isReduced = isAuthPage(pathname) || pathname.includes('/download')
  return (
    <>
      <BrowserOnly>
        {isNativeShell() && <NativeShellEffects />}
        <PageTrackers />
        {!isReduced && <NewVisitorPieces />}
      </BrowserOnly>
      <SessionSync />
      <ActivityStatusLoader />
      <WhenFirst wanted={signedIn && isChatTime}>
        <GroupChatSocketBridge />
      </WhenFirst>
      {isReduced ? (
        <ReducedFrame>{children}</ReducedFrame>
      ) : (
        <FullFrame key={takeovers}>{children}</FullFrame>
      )}
      <SessionModals />
    </>
  )
}
