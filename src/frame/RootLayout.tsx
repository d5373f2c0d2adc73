import { useEffect } from 'react'
import { Outlet } from 'react-router'
import { InboundClickReporter } from '#/growth/tracking/InboundClickReporter'
import { ThemeProvider } from '#/ui/kit/ThemeProvider'
import { HomeWelcomeOverlay } from './welcome/HomeWelcomeOverlay'

declare global {
  interface Window {
    /** Stands in the page itself: repeats what was tapped before this script was there. */
    __mivoRepeatEarlyTap?: () => void
  }
}

/** Surrounds every page of the product, the not-found page included. */
export function RootLayout() {
  useEffect(() => window.__mivoRepeatEarlyTap?.(), [])
  return (
    <ThemeProvider>
      <HomeWelcomeOverlay />
      <InboundClickReporter />
      <Outlet />
    </ThemeProvider>
  )
}
