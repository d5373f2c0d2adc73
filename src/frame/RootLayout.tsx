import { Outlet } from 'react-router'
import { ThemeProvider } from '#/ui/kit/ThemeProvider'
import { HomeWelcomeOverlay } from './HomeWelcomeOverlay'

/** Surrounds every page of the product, the not-found page included. */
export function RootLayout() {
  return (
    <ThemeProvider>
      <HomeWelcomeOverlay />
      <Outlet />
    </ThemeProvider>
  )
}
