import { useEffect } from 'react'
import { get } from '#/core/http/http'
import { useCurrentUserId } from '#/core/session/currentUser'
import { useAuthHydration } from '#/core/session/useAuthHydration'
import { useAnswer } from '#/core/requests/useAnswer'
import { applyActivityStatus } from '#/data/activities/activityFlags'

interface ActivityStatus {
  sign_in?: unknown
  signIn?: unknown
  invitation?: unknown
}

/** Asks which activities are running: once for guests, and again for each user who signs in. */
export function ActivityStatusLoader() {
  const restored = useAuthHydration()
  const userId = useCurrentUserId()

  const { data, error } = useAnswer(
    () => get<ActivityStatus>('/activities/status', undefined, { priority: 'low' }),
    restored ? userId : null,
  )

  useEffect(() => {
    if (error) applyActivityStatus(null)
    if (!data) return
    applyActivityStatus({
      signInEnabled: data.sign_in === true || data.signIn === true,
      invitationEnabled: data.invitation === true,
    })
  }, [data, error])

  return null
}
