import { useEffect, useState } from 'react'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { useUserStore } from '#/core/session/useUserStore'
import { ProfileLoading } from './header/ProfileLoading'
import { PersonalHomeView } from './home/PersonalHomeView'
import { PersonalLoggedOutView } from './home/PersonalLoggedOutView'

/** A sign-out that leads elsewhere, or into another account, does not show the guest's page first. */
const KEPT_MS = 300

/** The signed-in person's own page, and what stands there for guests. */
export default function PersonalPage() {
  const restored = useAuthHydration()
  const isAuthenticated = useUserStore((session) => session.isAuthenticated)
  const accessToken = useUserStore((session) => session.accessToken)
  const signedIn = isAuthenticated && Boolean(accessToken)
  const [keepsHome, setKeepsHome] = useState(signedIn)
  if (signedIn && !keepsHome) setKeepsHome(true)

  useEffect(() => {
    if (!restored || signedIn) return
    const timer = setTimeout(() => {
      const session = useUserStore.getState()
      if (!session.isAuthenticated && !session.accessToken) setKeepsHome(false)
    }, KEPT_MS)
    return () => clearTimeout(timer)
  }, [restored, signedIn, isAuthenticated, accessToken])

  if (!restored) return <ProfileLoading />
  return signedIn || keepsHome ? <PersonalHomeView /> : <PersonalLoggedOutView />
}
