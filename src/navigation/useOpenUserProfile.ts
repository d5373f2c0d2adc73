/*
 * Gives a callback that takes a value of any type as a user id and opens that person's page, asks
 * a guest to sign in, or does nothing. A press goes through the checks first, then saves handoffs
 * for the screen it departs from, then lets the caller clear its own layers, and navigates last.
 */
import { useCallback } from 'react'
import { useLocation, useNavigate } from 'react-router'
import { useLocale } from '#/core/language/locale'
import { normalizeIdText } from '#/core/normalizeIdText'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { useUIStore } from '#/core/useUIStore'
import { isSignedIn, useUserStore } from '#/core/session/useUserStore'
import { useGroupChatSummary } from '#/data/group-chat/useGroupChatSummary'
import { isCommunityAppRoute, isNotificationsAppRoute } from './paths/appPaths'
import { saveCommunityProfileHandoff } from './handoff/communityProfileHandoff'
import { saveGroupChatScrollHandoff } from './handoff/groupChatScrollHandoff'
import { isShownAlready } from './paths/isShownAlready'
import { buildUserProfilePath } from './paths/profilePaths'

interface OpenProfileOptions {
  /** For what must be gone before the profile opens: the caller's own sheet or overlay. */
  onBeforeNavigate?: () => void
}

/** `const openProfile = useOpenUserProfile()`: the one way to another user's page. */
export function useOpenUserProfile() {
  const locale = useLocale()
  const navigate = useNavigate()
  const { pathname, search } = useLocation()
  const restored = useAuthHydration()
  const signedIn = useUserStore(isSignedIn)
  const ownId = useCurrentUserId()

  return useCallback(
    (userId: unknown, { onBeforeNavigate }: OpenProfileOptions = {}) => {
      const id = normalizeIdText(userId)
      // A session that is not restored yet ends here, ahead of the sign-in check, or somebody
      // signed in could be taken for a guest. The id is compared as text, so 42 and '42' are the
      // same person.
      if (!id || id === ownId || !restored) return
      if (!signedIn) return useUIStore.getState().showLoginPromptDrawer()
      const path = buildUserProfilePath(locale, id, ownId)
      // This comes before any handoff is saved and before the caller's sheet is closed, so such a
      // press changes nothing.
      if (isShownAlready(path, { pathname, search })) return

      // Handoffs are saved ahead of onBeforeNavigate and navigate, as both may take away what is
      // on the screen.
      if (isCommunityAppRoute(pathname)) saveCommunityProfileHandoff(locale)
      const openRoom = useGroupChatSummary.getState().viewingGroupId
      if (isNotificationsAppRoute(pathname) && openRoom) saveGroupChatScrollHandoff(openRoom)
      onBeforeNavigate?.()
      void navigate(path)
    },
    [locale, navigate, ownId, pathname, restored, search, signedIn],
  )
}
