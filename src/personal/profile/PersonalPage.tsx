import { useEffect, useState } from 'react'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { ProfileLoading } from './header/ProfileLoading'
import { PersonalHomeView } from './home/PersonalHomeView'
import { PersonalLoggedOutView } from './home/PersonalLoggedOutView'

/** A sign-out that leads elsewhere, or into another account, does not show the guest's page first. */
const KEPT_MS = 300

/** The signed-in person's own page, and what stands there for guests. */
export default function PersonalPage() {
  const restored = useAuthHydration()
  const signedIn = useUserStore(isSignedIn)
  const [keepsHome, setKeepsHome] = useState(signedIn)
  if (signedIn && !keepsHome) setKeepsHome(true)

  useEffect(() => {
    if (!restored || signedIn) return
    const timer = setTimeout(() => setKeepsHome(false), KEPT_MS)
    return () => clearTimeout(timer)
  }, [restored, signedIn])

  if (!restored) return <ProfileLoading />
  return signedIn || keepsHome ? <PersonalHomeView /> : <PersonalLoggedOutView />
}
