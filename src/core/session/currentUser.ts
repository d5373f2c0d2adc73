import { normalizeIdText } from '#/core/normalizeIdText'
import { isSignedIn, useUserStore, type SessionState } from './useUserStore'

/** Whose session that is, as `currentUserId` tells it: for selectors and subscriptions. */
export const userIdOf = (session: SessionState) =>
  isSignedIn(session) ? normalizeIdText(session.user?.id) : ''

/** The signed-in user's id as text, or "" for a guest. */
export const currentUserId = () => userIdOf(useUserStore.getState())

/** The same for what is drawn. "" as well until the session is restored: see `useAuthHydration`. */
export const useCurrentUserId = () => useUserStore(userIdOf)

/** Whose things are on this page: still the user's when their session has ended. "" for a guest. */
export const ownerId = () => currentUserId() || useUserStore.getState().lastUserId

/**
 * `const isSameUser = sameUser()` before a wait, `if (!isSameUser()) return` after it: the answer may
 * come when somebody else has signed in. A guest who stays one is the same, and so is a renewed session.
 */
export function sameUser() {
  const id = currentUserId()
  return () => currentUserId() === id
}

/**
 * The same for news, such as a purchase: another user must not read it, but its owner must, also when
 * their session has ended meanwhile.
 */
export function sameOwner() {
  const id = ownerId()
  return () => ownerId() === id
}
