import { useAuthHydration } from './useAuthHydration'
import { isSignedIn, useUserStore } from './useUserStore'

/** Whether nobody is signed in; false as long as that is not known. */
export function useIsGuest() {
  const restored = useAuthHydration()
  const signedIn = useUserStore(isSignedIn)
  return restored && !signedIn
}
