import { safeLocal } from '#/core/safeStorage'
import { currentUserId } from './currentUser'

/** The key under which something is kept for the signed-in user, so that the next one does not find it. */
export const ownKey = (key: string, userId = currentUserId()) => (userId ? `${key}:${userId}` : key)

/**
 * What is kept for the signed-in user. The first one on a device takes along what was left there as a
 * guest; after that it can be somebody else's, such as the search that was open when a session ended.
 */
export function readOwn(key: string): unknown {
  const own = ownKey(key)
  const kept = safeLocal.getJson(own)
  if (kept !== null || own === key) return kept
  const guests = safeLocal.hasAny(`${key}:`) ? null : safeLocal.getJson(key)
  if (guests === null || safeLocal.setJson(own, guests)) safeLocal.remove(key)
  return guests
}
