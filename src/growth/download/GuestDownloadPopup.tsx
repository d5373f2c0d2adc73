import { useEffect, useRef, useState } from 'react'
import { lazyExtra } from '#/core/lazyExtra'
import { isNativeShell } from '#/core/native/shell'
import { safeLocal } from '#/core/safeStorage'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useIsPwaStandalone } from '#/ui/useIsPwaStandalone'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { isOemBrowser } from './isOemBrowser'

const GuestDownloadModal = lazyExtra(() => import('./GuestDownloadModal'))

const SHOWN_KEY = 'mivoai_guest_first_visit_popup_shown'

/** Shows the app to a guest, once per device. */
export function GuestDownloadPopup() {
  // `useIsGuest` would move into this late code, and the screens that use it would wait for all of it.
  const isRestored = useAuthHydration()
  const signedIn = useUserStore(isSignedIn)
  const isInstalled = useIsPwaStandalone()
  const isGuest = isRestored && !signedIn && isInstalled === false
  const [isOpen, setOpen] = useState(false)
  // Where nothing can be stored.
  const wasShown = useRef(false)

  useEffect(() => {
    if (!isGuest || isNativeShell() || isOemBrowser()) return
    if (wasShown.current || safeLocal.get(SHOWN_KEY) === '1') return
    wasShown.current = true
    safeLocal.set(SHOWN_KEY, '1')
    setOpen(true)
    return () => setOpen(false)
  }, [isGuest])

  return (
    <WhenFirst wanted={isOpen}>
      <GuestDownloadModal visible={isOpen} onClose={() => setOpen(false)} />
    </WhenFirst>
  )
}
