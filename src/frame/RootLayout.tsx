import { Outlet } from 'react-router'
import { InboundClickReporter } from '#/growth/tracking/InboundClickReporter'
import { ThemeProvider } from '#/ui/theme/ThemeProvider'
import { useEarlyTap } from './useEarlyTap'
import { HomeWelcomeOverlay } from './welcome/HomeWelcomeOverlay'

/** Surrounds every page of the product, the not-found page included. */
export function RootLayout() {
  useEarlyTap()
  return (
    <ThemeProvider>
      <HomeWelcomeOverlay />
      <InboundClickReporter />
      <Outlet />
    </ThemeProvider>
  )
}
