/*
 * Opens the dialog on the creation page of a phone maker's browser, and remembers a dismissal for
 * the browser session. The effect does the checks and `dismiss` writes the note that the next run
 * reads.
 */
import { useEffect, useState } from 'react'
import { useLocation } from 'react-router'
import { lazyExtra } from '#/core/lazyExtra'
import { isNativeShell } from '#/core/native/shell'
import { safeSession } from '#/core/safeStorage'
import { WhenFirst } from '#/ui/layers/WhenFirst'
import { useIsPwaStandalone } from '#/ui/useIsPwaStandalone'
import { isOemBrowser } from './isOemBrowser'

const IncompatibleBrowserModal = lazyExtra(() => import('./IncompatibleBrowserModal'))

const DISMISSED_KEY = 'mivoai_incompatible_browser_dismissed'

/** Helps people out of a phone maker's browser in which the product doesn't work. */
export function IncompatibleBrowserPrompt() {
  // `/en/creation` and `/en/creation/` match, `/en/creation/7` doesn't.
  const isHome = /\/creation\/?$/.test(useLocation().pathname)
  const isInstalled = useIsPwaStandalone()
  const mayShow = isHome && isInstalled === false
  const [isOpen, setOpen] = useState(false)

  useEffect(() => {
    if (!mayShow || isNativeShell() || safeSession.get(DISMISSED_KEY) === '1') return
    if (!isOemBrowser()) return
    setOpen(true)
    // Leaving the page closes the dialog without noting a dismissal, so it opens again on the way
    // back.
    return () => setOpen(false)
  }, [mayShow])

  const dismiss = () => {
    safeSession.set(DISMISSED_KEY, '1')
    setOpen(false)
  }
  return (
    <WhenFirst wanted={isOpen}>
      <IncompatibleBrowserModal visible={isOpen} onDismiss={dismiss} />
    </WhenFirst>
  )
}
