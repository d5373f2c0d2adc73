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

interface KnownFlags extends ActivityFlags {
  /** False until a visitor's first answer, or its failure: a screen may keep places free so long. */
  isKnown: boolean
}

const none: KnownFlags = { signInEnabled: false, invitationEnabled: false, isKnown: false }
let current = none
let isAnswered = false
const subscribers = new Set<() => void>()

/** The last known flags, so that a reload shows them before the server answers. */
function stored(): KnownFlags {
  const signIn = safeLocal.get(KEYS.signInEnabled)
  const flags = {
    signInEnabled: signIn === 'true',
    invitationEnabled: safeLocal.get(KEYS.invitationEnabled) === 'true',
    isKnown: isAnswered || signIn !== null,
  }
  // The same object as long as nothing has changed, as React asks.
  const names = Object.keys(flags) as (keyof KnownFlags)[]
  if (names.some((name) => flags[name] !== current[name])) current = flags
  return current
}

/** Takes the server's answer; null when there is none. */
export function applyActivityStatus(flags: ActivityFlags | null): void {
  const before = stored()
  isAnswered = true
  if (flags) {
    safeLocal.set(KEYS.signInEnabled, String(flags.signInEnabled))
    safeLocal.set(KEYS.invitationEnabled, String(flags.invitationEnabled))
  }
  if (stored() === before) return
  for (const changed of [...subscribers]) changed()
}

function subscribe(changed: () => void) {
  subscribers.add(changed)
  return () => void subscribers.delete(changed)
}

export const useActivityFlags = () => useSyncExternalStore(subscribe, stored, () => none)
