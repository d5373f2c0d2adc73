/*
 * Decides in an effect whether a guest in a browser tab sees the download modal, whose code sits
 * behind a lazy import. `isOpen` drives the modal, while a ref and local storage both remember
 * that it was shown.
 */
import { useEffect, useRef, useState } from 'react'
import { lazyExtra } from '#/core/lazyExtra'
import { isNativeShell } from '#/core/native/shell'
import { safeLocal } from '#/core/safeStorage'
import { useIsGuest } from '#/core/session/useIsGuest'
import { useIsPwaStandalone } from '#/ui/useIsPwaStandalone'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { isOemBrowser } from './isOemBrowser'

const GuestDownloadModal = lazyExtra(() => import('./GuestDownloadModal'))

const SHOWN_KEY = 'mivoai_guest_first_visit_popup_shown'

/** Shows the app to a guest, once per device. */
export function GuestDownloadPopup() {
  const isInstalled = useIsPwaStandalone()
  // Compared with false, so a value that isn't settled doesn't count as a browser tab.
  const isGuest = useIsGuest() && isInstalled === false
  const [isOpen, setOpen] = useState(false)
  // Where nothing can be stored.
  const wasShown = useRef(false)

  useEffect(() => {
    if (!isGuest || isNativeShell() || isOemBrowser()) return
    if (wasShown.current || safeLocal.get(SHOWN_KEY) === '1') return
    // Noted before opening: a guest who signs in and out again isn't asked twice, even without
    // storage.
    wasShown.current = true
    safeLocal.set(SHOWN_KEY, '1')
    setOpen(true)
    // Signing in changes `isGuest`, which closes an open popup.
    return () => setOpen(false)
  }, [isGuest])

  return (
    <WhenFirst wanted={isOpen}>
      <GuestDownloadModal visible={isOpen} onClose={() => setOpen(false)} />
    </WhenFirst>
  )
}
