import { useSyncExternalStore } from 'react'
import { safeLocal } from '#/core/safeStorage'

/** Which of the platform's activities are running. */
export interface ActivityFlags {
  signInEnabled: boolean
  invitationEnabled: boolean
}

const KEYS: Record<keyof ActivityFlags, string> = {
  signInEnabled: 'mivoai_activity_sign_in',
  invitationEnabled: 'mivoai_activity_invitation',
}

const none: ActivityFlags = { signInEnabled: false, invitationEnabled: false }
let current = none
const subscribers = new Set<() => void>()

const same = (a: ActivityFlags, b: ActivityFlags) =>
  a.signInEnabled === b.signInEnabled && a.invitationEnabled === b.invitationEnabled

/** The last known flags, so that a reload shows them before the server answers. */
function stored(): ActivityFlags {
  const flags = {
    signInEnabled: safeLocal.get(KEYS.signInEnabled) === 'true',
    invitationEnabled: safeLocal.get(KEYS.invitationEnabled) === 'true',
  }
  if (!same(flags, current)) current = flags
  return current
}

export function applyActivityStatus(flags: ActivityFlags): void {
  safeLocal.set(KEYS.signInEnabled, String(flags.signInEnabled))
  safeLocal.set(KEYS.invitationEnabled, String(flags.invitationEnabled))
  if (same(flags, current)) return
  current = flags
  for (const changed of [...subscribers]) changed()
}

function subscribe(changed: () => void) {
  subscribers.add(changed)
  return () => void subscribers.delete(changed)
}

export const useActivityFlags = () => useSyncExternalStore(subscribe, stored, () => none)
